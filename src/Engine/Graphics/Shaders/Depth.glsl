uniform mat4 modelToClip;
uniform float cutoff;

void main() {
#ifdef VERTEX
    PassSpot(position, normal);
    gl_Position = modelToClip * vec4(position, 1.);
#elif defined(CUTOUT)
    if (texture(picture, spotUv).a < cutoff) discard;
#endif
}
