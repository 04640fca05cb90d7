// Shows depth: white at the eye and dark far off, with a line at every second metre.
vec2 Bend(vec2 uv) {
    return uv;
}

vec3 Tint(vec3 color, vec2 uv) {
    float depth = Depth(uv);
    return vec3(exp(-depth * .06)) * (1. - vec3(0., .25, .6) * step(fract(depth * .5), .04));
}
