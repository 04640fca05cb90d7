// Writes how far a caster is from the shadow camera, coarsely in red and finely in green.
uniform mat4 _depthV;
uniform float _farplaneScale;

#ifdef VERTEX
vec3 Shift(vec3 world, vec3 facing) {
    return world;
}
#else
vec4 Coat(vec4 color) {
    float steps = clamp((_depthV * vec4(spotWorld, 1.)).z * _farplaneScale, 0., 1.) * 255.;
    return vec4(floor(steps) / 255., fract(steps), 0., 0.);
}
#endif
