// One colour without light.
in vec3 at;
out vec4 result;

void main()
{
    result = vec4(look[0].rgb * look[0].a, look[0].a);
}
