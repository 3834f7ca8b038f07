// What all shaders know of the picture that is being drawn.
layout(std140) uniform Scene
{
    mat4 view;       // from the world to the picture
    mat4 sunView;    // to the map of what the sun sees, each part 0 to 1
    vec4 toSun;
    vec4 eye;        // where the camera is
    vec4 ahead;      // where it looks; last: 1 for a camera without perspective
    vec4 ground;     // middle x, middle z and width of the lit square; last: width of a texel of the sun's map
    vec4 haze;       // colour of the distance
    vec4 hazeRange;  // metres: where it begins, where it is complete
    vec4 hour;       // colour that the time of day gives to the light; last: how much brighter lamps shine
    vec4 screen;     // width, height, pixels of an interface unit, game time
    vec4 clouds;     // how far they have drifted along x and z, in steps from one to the next; steps a metre; how much they cover
    vec4 room;       // lit by lamps, around the origin: half its width, its height, z of its rear and front
    vec4 lamps;      // of that room: how quickly their light grows from the walls, its share on the ground, how quickly that grows upwards
};

// The material of what is being drawn; each shader says what stands where.
uniform vec4 look[6];

// Soft shade asks for the heights in three directions, near by (ring 0) and farther away (ring 1).
vec2 aside(int direction, int ring)
{
    float a = 2.0944 * float(direction) + 0.3;
    return vec2(cos(a), sin(a)) * (ring == 0 ? 0.35 : 1.5);
}
