// A flat shape that faces the camera or lies somewhere: particles, pieces of lines, blobs of light.
in vec3 corner;      // -1 to 1
in vec4 rowX;
in vec4 rowY;
in vec4 rowZ;
in vec4 ownA;        // colour, opacity
in vec4 ownB;        // kind of shape, softness, glow
in vec4 ownC;        // length of a line in sixteenths of its width, two bytes

out vec2 place;
out vec4 colour;
flat out vec4 form;

void main()
{
    vec4 p = vec4(corner, 1.0);
    gl_Position = view * vec4(dot(rowX, p), dot(rowY, p), dot(rowZ, p), 1.0);
    form = vec4(floor(ownB.x * 255.0 + 0.5), ownB.yz, (ownC.x + ownC.y * 256.0) * 255.0 / 16.0);
    place = corner.xy;
    colour = ownA;
}
