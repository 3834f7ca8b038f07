// Heights of the world, averaged over some metres: three around the place, so that one fetch brings them all, and its own.
in vec2 place;
out vec4 result;
uniform sampler2D aboveMap;
// look 0: metres, ring

float height(vec2 away)
{
    return textureLod(aboveMap, place + away / ground.z, log2(look[0].x * float(textureSize(aboveMap, 0).x) / ground.z)).a;
}

void main()
{
    int ring = int(look[0].y);
    result = vec4(height(aside(0, ring)), height(aside(1, ring)), height(aside(2, ring)), height(vec2(0.0)));
}
