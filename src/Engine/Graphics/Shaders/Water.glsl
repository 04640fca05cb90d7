// Two sheets of ripples drift across each other and bend what the surface mirrors: the sky, and the sun as glitter.
PASS vec3 world;
PASS vec4 body, fog;
PASS vec2 slope;

#ifdef VERTEX
// Its height, and how that changes along x and z. Water.WaveAt answers the same three waves.
vec3 Wave(vec2 along, float pace) {
    float phase = dot(world.xz, along) + time * pace;
    return vec3(sin(phase), along * cos(phase));
}

void main() {
    world = (model * vec4(position, 1.)).xyz;
    vec3 wave = exposed.y * (.55 * Wave(vec2(.13, .42), 1.1) + .3 * Wave(vec2(-.52, .37), 1.5) + .15 * Wave(vec2(.9, .61), 2.1));
    world.y += wave.x;
    slope = wave.yz;
    body = vec4(Linear(paint.rgb * tint.rgb) * (skyLight * exposed.x + sunLight * lightFrom.y * .45), paint.a * tint.a);
    body.rgb *= 1. + wave.x * .7;
    fog = Fog(world);
    gl_Position = worldToClip * vec4(world, 1.);
}
#else
vec2 Ripples(vec2 place) {
    return texture(noiseMap, place).gb - .5;
}

void main() {
    vec2 swell = Ripples(world.xz * vec2(.09, .16) + time * vec2(.021, .008));
    vec2 chop = Ripples(world.zx * vec2(.83, .47) - time * vec2(.05, .07) + swell * .12);
    vec3 facing = normalize(vec3(swell * .12 + chop * .2 - slope, 1.).xzy);
    vec3 toEye = normalize(eye - world), mirrored = reflect(-toEye, facing);

    float grazing = 1. - max(dot(facing, toEye), 0.);
    float mirror = .06 + .7 * grazing * grazing * grazing * grazing;
    vec3 sky = mix(Haze(mirrored), zenith, clamp(mirrored.y * 1.3, 0., 1.));
    // Just above the horizon, water mirrors its banks and not the sky.
    vec3 seen = mix(body.rgb * .55, sky, smoothstep(-.05, .5, mirrored.y));
    float towardsSun = dot(mirrored, sunAt);
    float glitter = smoothstep(.9975, .9997, towardsSun) * .9 + smoothstep(.93, 1., towardsSun) * .05;

    vec3 light = mix(body.rgb * (1. + chop.x * .3), seen, mirror) + sunLight * glitter;
#ifdef FIXED_LAMPS
    light += body.rgb * FixedLight(world + vec3(0., .5, 0.)) + MirroredLamps(world, mirrored) * mirror;
#endif
    result = vec4(Tone(mix(light, fog.rgb, fog.a)), 1.) * clamp(body.a * (1. + mirror + glitter), 0., 1.);
}
#endif
