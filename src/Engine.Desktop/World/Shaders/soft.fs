in vec2 place;
in vec4 colour;
flat in vec4 form;
out vec4 result;

void main()
{
    int kind = int(form.x);
    float r = length(place), far;              // far: 0 in the middle, 1 at the edge
    if (kind == 1) far = abs(r - 0.8) * 5.0;                                          // ring
    else if (kind == 2) far = max(abs(place.x), abs(place.y));                        // square
    else if (kind == 3) far = sqrt(abs(place.x)) + sqrt(abs(place.y));                // sparkle
    else if (kind == 4)                                                               // a line with round ends
    {
        float along = max(form.w, 1.0);
        far = length(vec2(place.x, max(abs(place.y) * along - (along - 1.0), 0.0)));
    }
    else far = r;                                                                     // dot
    float edge = max(fwidth(far), 0.001);
    float cover = form.y > 0.004 ? 1.0 - smoothstep(1.0 - form.y, 1.0, far) : clamp((1.0 - far) / edge + 0.5, 0.0, 1.0);
    float a = colour.a * cover;
    result = vec4(colour.rgb * a, a * (1.0 - form.z));
}
