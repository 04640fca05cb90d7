uniform float width;   // one metre from the eye

void main() {
#ifdef VERTEX
    vec3 world = (model * vec4(position, 1.)).xyz;
    gl_Position = worldToClip * vec4(world + normalize(mat3(model) * normal) * width * distance(world, eye), 1.);
#else
    result = vec4(tint.rgb, 0.);
#endif
}
