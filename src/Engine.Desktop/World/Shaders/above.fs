// The world seen from straight above: its colour, and its height in the last part.
in vec3 at;
in vec3 colour;
flat in float thin;
out vec4 result;

void main()
{
    if (thin > 0.5) discard;
    result = vec4(colour, at.y);
}
