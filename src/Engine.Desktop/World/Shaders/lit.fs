in vec3 at;
in vec3 normal;
in vec3 colour;
in float shine;
#ifdef EFFECTS
in float height;
// look 0: colour over everything, opacity; 1: highlight, strength; 2: flash;
// 3: dissolved, over so many metres, 1 from above or -1 from below, 1 when it dissolves
#endif
out vec4 result;

uniform sampler2D sunMap;     // depth seen from the sun
uniform sampler2D aboveMap;   // the world from above: colour, height
uniform sampler2D nearMap;    // heights, averaged over 0.4 m
uniform sampler2D farMap;     // heights, averaged over 1 m

const vec3 sunlight = vec3(1.00, 0.90, 0.74) * 0.86;
const vec3 skylight = vec3(0.56, 0.72, 1.00) * 0.62;
const vec3 lamplight = vec3(0.95, 0.78, 0.56);

// Four neighbours: upper left, upper right, lower right, lower left of a corner between them.
vec4 around(sampler2D map, vec2 corner)
{
#ifdef GL_ARB_texture_gather
    return textureGather(map, corner / vec2(textureSize(map, 0)));
#else
    ivec2 p = ivec2(corner);
    return vec4(texelFetch(map, p - ivec2(1, 0), 0).r, texelFetch(map, p, 0).r, texelFetch(map, p - ivec2(0, 1), 0).r, texelFetch(map, p - 1, 0).r);
#endif
}

// Share of the sun that arrives: 36 depth comparisons in a 6 x 6 square, four per fetch. The outer
// rows are weighted by the position inside the texel, which gives an even, smooth edge.
float sun(vec3 n)
{
    float texel = ground.w;
    vec3 p = (sunView * vec4(at + n * texel * (1.0 + 3.0 * (1.0 - max(dot(n, toSun.xyz), 0.0))) + toSun.xyz * texel, 1.0)).xyz;
    if (p.x < 0.01 || p.y < 0.01 || p.x > 0.99 || p.y > 0.99) return 1.0;
    vec2 size = vec2(textureSize(sunMap, 0)), t = p.xy * size - 0.5, b = floor(t), f = t - b;
#ifdef QUICK
    // 16 comparisons in a 4 x 4 square.
    float lit = 0.0;
    for (int y = 0; y < 2; y++)
        for (int x = 0; x < 2; x++)
        {
            vec4 open = step(vec4(p.z), around(sunMap, b + vec2(x, y) * 2.0));
            vec2 wx = x == 0 ? vec2(1.0 - f.x, 1.0) : vec2(1.0, f.x), wy = y == 0 ? vec2(1.0 - f.y, 1.0) : vec2(1.0, f.y);
            lit += dot(open, vec4(wx.x * wy.y, wx.y * wy.y, wx.y * wy.x, wx.x * wy.x));
        }
    return lit / 9.0;
#else
    float lit = 0.0;
    for (int y = -2; y <= 2; y += 2)
        for (int x = -2; x <= 2; x += 2)
        {
            vec4 open = step(vec4(p.z), around(sunMap, b + vec2(x, y) + 1.0));
            vec2 wx = vec2(x == -2 ? 1.0 - f.x : 1.0, x == 2 ? f.x : 1.0), wy = vec2(y == -2 ? 1.0 - f.y : 1.0, y == 2 ? f.y : 1.0);
            lit += dot(open, vec4(wx.x * wy.y, wx.y * wy.y, wx.y * wy.x, wx.x * wy.x));
        }
    return lit / 25.0;
#endif
}

// Like a sine with a period of 1, and cheaper.
vec2 wave(vec2 x)
{
    vec2 f = fract(x) * 2.0 - 1.0;
    return 4.0 * f * (1.0 - abs(f));
}

// Share of the sun that the clouds let through: soft patches, which repeat after ten steps.
float clearness()
{
    if (clouds.w <= 0.0) return 1.0;
    vec2 p = (at.xz - toSun.xz * at.y) * clouds.z - clouds.xy;
    vec2 w = wave(p + 0.22 * wave(p.yx * vec2(0.7, 0.6)) + 0.03 * wave(p.yx * 3.3));
    float rim = 2.0 - 3.0 * clouds.w;
    return 1.0 - 0.5 * smoothstep(rim - 0.2, rim + 0.2, w.x + w.y);
}

vec2 onGround(vec2 p) { return (p - ground.xy) / ground.z + 0.5; }

// How much of a ring around this point rises above it; so many metres count as all.
float covered(sampler2D heights, int ring, float metres)
{
    float sum = dot(clamp((texture(heights, onGround(at.xz)).rgb - at.y) / metres, 0.0, 1.0), vec3(1.0));
#ifdef QUICK
    return sum / 3.0;
#else
    for (int i = 0; i < 3; i++)
        sum += clamp((texture(heights, onGround(at.xz - aside(i, ring))).a - at.y) / metres, 0.0, 1.0);
    return sum / 6.0;
#endif
}

// Share of the sky that is seen: whatever rises around this point covers some of it.
float openness() { return (1.0 - 0.36 * covered(nearMap, 0, 1.0)) * (1.0 - 0.40 * covered(farMap, 1, 3.0)); }

// Without a graphics card, pow costs many times as much.
float toThe60th(float x)
{
    float x4 = x * x * (x * x), x8 = x4 * x4, x20 = x8 * x8 * x4;
    return x20 * x20 * x20;
}

// In the lit room, lamps make up for what the hour takes away.
vec3 hourHere()
{
    float within = min(min(room.x - abs(at.x), room.y - at.y), min(at.z - room.z, room.w - at.z));
    return mix(hour.rgb, max(hour.rgb, lamplight), clamp(within * lamps.x, 0.0, 1.0) * clamp(lamps.y + at.y * lamps.z, 0.0, 1.0));
}

// Leaves colours as they are up to 0.8 and bends only the highlights.
vec3 tone(vec3 c)
{
    float peak = max(c.r, max(c.g, c.b));
    if (peak < 0.8) return c;
    float bent = 1.0 - 0.04 / (peak - 0.6);
    c *= bent / peak;
    return mix(c, vec3(bent), 1.0 - 1.0 / (0.15 * (peak - bent) + 1.0));
}

#ifdef EFFECTS
// Above 0: still there. The edge moves up through the thing and is slightly wavy.
float remaining()
{
    float wave = 0.02 * sin(at.x * 3.0 + at.z * 2.0);
    return (height / look[3].y + wave - (look[3].x * 1.3 - 0.15)) * look[3].z;
}
#endif

void main()
{
#ifdef EFFECTS
    float rest = look[3].w > 0.5 ? remaining() : 1.0;
    if (rest < 0.0) discard;
#endif
    vec3 n = normalize(normal);
    vec3 toEye = ahead.w > 0.5 ? -ahead.xyz : normalize(eye.xyz - at);
    float facing = dot(n, toSun.xyz);
    float direct = clamp(facing * 1.1, 0.0, 1.0) * sun(n) * clearness();
    float open = openness();

#ifdef SHADE
    float dark = clamp(0.5 * (1.0 - direct / max(facing * 1.1, 0.1)) * step(0.1, facing) + 0.8 * (1.0 - open), 0.0, 0.75) * look[0].a * colour.r;
    result = vec4(look[0].rgb * dark, dark);
    return;
#endif

    // Light thrown back by what lies below; the higher up, the wider the patch that it comes from.
    float patchSize = log2((2.0 + max(at.y, 0.0)) * float(textureSize(aboveMap, 0).x) / ground.z);
    vec3 floorLight = textureLod(aboveMap, onGround(at.xz), patchSize).rgb * 0.45 + skylight * 0.24;
    vec3 ambient = mix(floorLight, skylight, n.y * 0.5 + 0.5) * open;
    float front = max(dot(n, toEye), 0.0);
    vec3 fill = vec3(0.95, 0.97, 1.0) * 0.20 * front;  // as a photographer would hold up a white sheet
    vec3 light = hourHere() * (sunlight * direct * mix(vec3(0.55, 0.64, 0.82), vec3(1.0), open) + ambient + fill * open);
    vec3 c = colour * light;

    float edge = 1.0 - front;
    c += hour.rgb * skylight * edge * edge * edge * open * (0.10 + 0.5 * shine) * (0.5 + 0.5 * n.y);
    float glint = toThe60th(max(dot(n, normalize(toSun.xyz + toEye)), 0.0));
    c += hour.rgb * sunlight * glint * shine * direct * 0.9;
    if (shine < 0.0) c = colour * (1.0 - shine) * hour.a;                         // lamps and lit windows

    float away = ahead.w > 0.5 ? dot(at - eye.xyz, ahead.xyz) : distance(at, eye.xyz);
    if (shine >= 0.0) c = mix(c, haze.rgb * hour.rgb, smoothstep(hazeRange.x, hazeRange.y, away));
#ifdef EFFECTS
    float pulse = 0.5 + 0.5 * sin(screen.w * 5.0);
    c *= look[0].rgb;
    c = mix(c, look[1].rgb * (0.25 + dot(c, vec3(0.3, 0.6, 0.1))), look[1].a * (0.35 + 0.2 * pulse));
    c += look[1].rgb * look[1].a * edge * edge * 0.6;
    c = mix(c, vec3(1.0), look[2].x * 0.85);
    if (look[3].w > 0.5) c = mix(vec3(1.0, 0.78, 0.30), c, smoothstep(0.0, 0.06, rest));
    result = vec4(pow(tone(c), vec3(1.0 / 2.2)), 1.0) * look[0].a;
#else
    result = vec4(pow(tone(c), vec3(1.0 / 2.2)), 1.0);
#endif
}
