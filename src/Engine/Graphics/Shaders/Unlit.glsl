// Effects, with premultiplied alpha: a colour without alpha only adds light. They fade in the fog.
PASS vec4 color;
PASS vec2 uv;

#ifdef VERTEX
uniform vec2 blending;   // how much of the colour counts, and how much of the alpha

void main() {
#ifdef SPRITES
    vec3 world = position;
    color = paint;
#else
    vec3 world = (model * vec4(position, 1.)).xyz;
    color = vec4(paint.rgb * tint.rgb * blending.x, blending.y) * (paint.a * tint.a);
#endif
    color *= 1. - Fog(world).a * .7;
    uv = pictureUv;
    gl_Position = worldToClip * vec4(world, 1.);
}
#else
uniform sampler2D picture;

void main() {
    vec4 texel = texture(picture, uv);
#ifndef SPRITES
    texel.rgb *= texel.a;
#endif
    result = color * texel;
}
#endif
