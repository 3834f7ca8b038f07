// Smooths the steps of edges in a picture that has one sample for each pixel: blurs a little along them.
in vec2 place;
out vec4 result;
uniform sampler2D picture;

float bright(vec3 c) { return dot(c, vec3(0.3, 0.6, 0.1)); }

void main()
{
    vec2 pixel = 1.0 / vec2(textureSize(picture, 0));
    vec4 middle = texture(picture, place);
    float lowerLeft = bright(texture(picture, place + vec2(-0.5, -0.5) * pixel).rgb),
          lowerRight = bright(texture(picture, place + vec2(0.5, -0.5) * pixel).rgb),
          upperLeft = bright(texture(picture, place + vec2(-0.5, 0.5) * pixel).rgb),
          upperRight = bright(texture(picture, place + vec2(0.5, 0.5) * pixel).rgb),
          m = bright(middle.rgb);
    float low = min(m, min(min(lowerLeft, lowerRight), min(upperLeft, upperRight))),
          high = max(m, max(max(lowerLeft, lowerRight), max(upperLeft, upperRight)));
    result = middle;
    if (high - low < 0.04) return;

    vec2 along = vec2(upperLeft + upperRight - lowerLeft - lowerRight, lowerLeft + upperLeft - lowerRight - upperRight);
    along = normalize(along + 1e-5);
    vec2 far = clamp(along / (min(abs(along.x), abs(along.y)) * 8.0 + 0.01), -2.0, 2.0) * pixel;
    vec4 near = 0.5 * (texture(picture, place - along * 0.5 * pixel) + texture(picture, place + along * 0.5 * pixel)),
         wide = 0.5 * near + 0.25 * (texture(picture, place - far) + texture(picture, place + far));
    float w = bright(wide.rgb);
    result = w < low || w > high ? near : wide;
}
