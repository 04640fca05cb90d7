uniform mat4 modelToClip;

void main() {
#ifdef VERTEX
    gl_Position = modelToClip * vec4(position, 1.);
#endif
}
