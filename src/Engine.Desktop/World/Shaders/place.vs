// One copy of a mesh. The rows say where it is; it brings three colours of its own.
in vec3 corner;
in vec4 normalShine;
in vec4 light;       // square root of linear light; last: slot of an own colour, 4 when thin, 8 for a window
in vec4 rowX;
in vec4 rowY;
in vec4 rowZ;
in vec4 ownA;
in vec4 ownB;
in vec4 ownC;

out vec3 at;
#ifndef DEPTH_ONLY
out vec3 normal;
out vec3 colour;
out float shine;
#endif
#ifdef FROM_ABOVE
flat out float thin;
#endif
#ifdef EFFECTS
out float height;    // above the origin of the mesh
#endif

void main()
{
    vec4 p = vec4(corner, 1.0);
    at = vec3(dot(rowX, p), dot(rowY, p), dot(rowZ, p));
    gl_Position = view * vec4(at, 1.0);
#ifdef EFFECTS
    height = at.y - rowY.w;
#endif
#ifndef DEPTH_ONLY
    int marks = int(light.a * 255.0 + 0.5), slot = marks & 3;
    vec3 root = light.rgb;
    if (slot > 0) root *= slot == 1 ? ownA.rgb : slot == 2 ? ownB.rgb : ownC.rgb;
    colour = root * root;
    shine = normalShine.w;
    if ((marks & 8) != 0)
    {
        float evening = smoothstep(0.1, 0.4, (hour.w - 1.0) / 0.6);
        colour = mix(colour, vec3(1.0, 0.70, 0.30), evening);
        shine = mix(shine, -0.02, evening);
    }
    // Across a stretched axis a normal shrinks as much as the axis grew.
    vec3 across = vec3(rowX.x * rowX.x + rowY.x * rowY.x + rowZ.x * rowZ.x,
                       rowX.y * rowX.y + rowY.y * rowY.y + rowZ.y * rowZ.y,
                       rowX.z * rowX.z + rowY.z * rowY.z + rowZ.z * rowZ.z);
    vec3 n = normalShine.xyz / across;
    normal = vec3(dot(rowX.xyz, n), dot(rowY.xyz, n), dot(rowZ.xyz, n));
#ifdef FROM_ABOVE
    thin = max(float(marks & 4), 1.0 - ownA.a);
#endif
#ifdef OUTLINE
    // The far side of a slightly larger shape: what is seen of it is a line around the mesh.
    vec2 out2 = (view * vec4(normalize(normal), 0.0)).xy * screen.xy;
    gl_Position.xy += normalize(out2 + 1e-6) * look[1].x * screen.z * 2.0 / screen.xy * gl_Position.w;
#endif
#endif
}
