uniform float width;   // one metre from the eye

void main() {
#ifdef VERTEX
    vec3 world = (model * vec4(position, 1.)).xyz;
    world += normalize(mat3(model) * normal) * width * distance(world, eye);
    gl_Position = worldToClip * vec4(world, 1.);

    // Further back than it is, or an arm would be outlined on the chest behind it.
    vec4 behind = worldToClip * vec4(world + normalize(world - eye) * 0.5, 1.);
    gl_Position.z = behind.z / behind.w * gl_Position.w;
#else
    result = vec4(tint.rgb, 0.);
#endif
}
