// A cover over a part of the ground. It opens in a wave from its origin; a closed one hides what is not reached yet.
// look 0: colour; 1: origin, how far the wave has come (0 to 1); 2: middle of the zone and its size;
// 3: width of its soft rim, how dark that is, strength of the shine, 1 whole / 2 opening / 3 shining / 0 only the wave
in vec3 at;
out vec4 result;

void main()
{
    float size = max(look[2].w, 0.01), mode = look[3].w;
    float rim = 1.0 - smoothstep(size - max(look[3].x, 0.01), size, distance(at.xz, look[2].xz));
    float wave = distance(at.xz, look[1].xz) / (2.0 * size) - look[1].w * 1.15;   // below 0: the wave has passed
    float crest = exp(-wave * wave * 900.0) * step(0.001, look[1].w);
    float cover = mode < 0.5 || mode > 2.5 ? 0.0 : mode < 1.5 ? 1.0 : smoothstep(0.0, 0.03, wave);
    float shade = cover * rim * look[0].a * (1.0 - look[3].y * distance(at.xz, look[2].xz) / size);
    float shine = (mode > 2.5 ? look[3].z : mode > 1.5 || mode < 0.5 ? crest * 0.8 : 0.0) * rim;
    result = vec4(mix(look[0].rgb * shade, vec3(1.0), shine), max(shade, shine));
}
