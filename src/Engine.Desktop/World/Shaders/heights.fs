// Heights of the world, averaged over some metres.
in vec2 place;
out float result;
uniform sampler2D aboveMap;
// look 0: metres

void main()
{
    result = textureLod(aboveMap, place, log2(look[0].x * float(textureSize(aboveMap, 0).x) / ground.z)).a;
}
