// Leaves the colours alone, and nothing see-through.
#define OPAQUE

vec2 Bend(vec2 uv) {
    return uv;
}

vec3 Tint(vec3 color, vec2 uv) {
    return color;
}
