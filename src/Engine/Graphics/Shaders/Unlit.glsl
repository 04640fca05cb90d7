// Effects, with premultiplied alpha: a colour without alpha only adds light. They fade in the fog.
PASS vec4 color;

#ifdef VERTEX
uniform vec2 blending;   // how much of the colour counts, and how much of the alpha
uniform vec3 smokeLight;

void main() {
#ifdef SPRITES
    vec3 world = position;
    // What covers is lit by the hour; what a colour has beyond its alpha is light of its own.
    color = vec4(paint.rgb - min(paint.rgb, paint.a) * (1. - smokeLight), paint.a);
    spotUv = pictureUv;
#else
    vec3 world = (model * vec4(position, 1.)).xyz, facing = normalize(mat3(model) * normal);
#ifdef COATED
    world = Shift(world, facing);
#endif
    color = vec4(paint.rgb * tint.rgb * blending.x, blending.y) * (paint.a * tint.a);
    PassSpot(world, facing);
#endif
    color *= 1. - Fog(world).a * .7;
    gl_Position = worldToClip * vec4(world, 1.);
}
#else
void main() {
    vec4 texel = texture(picture, spotUv);
#ifndef SPRITES
    texel.rgb *= texel.a;
#endif
    result = color * texel;
#ifdef COATED
    result = Coat(result);
#endif
}
#endif
