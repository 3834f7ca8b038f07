// What lies behind everything. look 0: upper colour; 1: lower colour; 2: the sun's disc, as place, and radius in widths of the picture
in vec2 place;
out vec4 result;

void main()
{
    vec4 c = mix(look[1], look[0], clamp(place.y, 0.0, 1.0));
    if (look[2].z > 0.0)
    {
        float away = length((place - look[2].xy) * vec2(1.0, screen.y / screen.x)) / look[2].z;
        c.rgb = mix(c.rgb, vec3(1.0), 0.55 * pow(clamp(1.0 - away / 5.5, 0.0, 1.0), 1.5));
        c.rgb = mix(c.rgb, vec3(1.0, 0.98, 0.89), clamp(1.78 - away, 0.0, 1.0) * clamp(1.78 - away, 0.0, 1.0));
        c.rgb = mix(c.rgb, vec3(1.0, 0.984, 0.91), clamp((1.0 - away) * look[2].z * screen.x, 0.0, 1.0));
    }
    result = vec4(c.rgb * c.a, c.a);
}
