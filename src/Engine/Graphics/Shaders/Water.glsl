// Two sheets of ripples drift across each other and bend what the surface mirrors: the sky, and the sun as glitter.
PASS vec3 world;
PASS vec4 body, fog;

#ifdef VERTEX
void main() {
    world = (model * vec4(position, 1.)).xyz;
    body = vec4(Linear(paint.rgb * tint.rgb) * (skyLight * exposed.x + sunLight * lightFrom.y * .45), paint.a * tint.a);
    fog = Fog(world);
    gl_Position = worldToClip * vec4(world, 1.);
}
#else
uniform sampler2D noiseMap;

void main() {
    vec2 slope = texture(noiseMap, world.xz * .11 + time * vec2(.021, .008)).gb + texture(noiseMap, world.zx * .27 - time * vec2(.017, .031)).gb - 1.;
    vec3 facing = normalize(vec3(slope.x * .34, 1., slope.y * .34));
    vec3 toEye = normalize(eye - world), mirrored = reflect(-toEye, facing);

    float grazing = 1. - max(dot(facing, toEye), 0.);
    float mirror = .04 + .6 * grazing * grazing * grazing * grazing;
    // Just above the horizon, water mirrors its banks and not the sky.
    vec3 seen = mix(body.rgb * .7, mix(Haze(mirrored), zenith, clamp(mirrored.y * 1.6, 0., 1.)), smoothstep(.02, .26, mirrored.y));
    float glitter = smoothstep(.988, .999, dot(mirrored, sunAt));

    vec3 light = mix(body.rgb, seen, mirror) + sunLight * glitter * .6;
    result = vec4(Tone(mix(light, fog.rgb, fog.a)), 1.) * clamp(body.a * (1. + mirror + glitter), 0., 1.);
}
#endif
