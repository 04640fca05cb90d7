// Lit surfaces. Vertices work out the light, as a part that is always there and a part that shadows take away;
// a pixel only adds shadow, detail and tone. FAR things are finished in their vertices.
// With several samples to a pixel, its middle may lie outside a thin triangle, where the light would be extrapolated
// into a bright speck; "centroid" keeps it inside.
#ifdef FAR
PASS vec3 color;
#else
centroid PASS vec4 ambient;   // w: the detail's u
centroid PASS vec4 direct;    // w: the detail's v
centroid PASS vec4 fog;       // w: what the fog lets through
PASS vec4 inShadow;           // w: the detail's number
#endif
#ifdef TEXTURED
PASS vec2 uv;
#endif
#ifdef GLASS
PASS float opacity;
#endif

#ifdef VERTEX
uniform mat4 worldToShadow;
uniform vec4 lampAt;   // w: one over the squared radius
uniform vec3 lampLight;
uniform float glow, fillLight, rim, wind;

vec3 Swayed(vec3 world) {
    float phase = time * 1.3 + world.x * .35 + world.z * .27;
    vec2 wave = abs(fract(vec2(phase * .159, phase * .37 + world.y * .21)) * 2. - 1.);
    wave = wave * wave * (6. - 4. * wave) - 1.;
    return world + vec3(wave.x + .3 * wave.y, .35 * wave.y, .6 * wave.x) * (wind * exposed.y);
}

#ifdef COPIES
uniform mat4 models[16];
#define model models[gl_InstanceID]
#endif

void main() {
    vec3 world = Swayed((model * vec4(position, 1.)).xyz);
    vec3 facing = normalize(mat3(model) * normal);
    vec3 albedo = Linear(paint.rgb * tint.rgb);
    float up = facing.y * .5 + .5, towardsLight = dot(facing, lightFrom), sky = exposed.x;

    vec3 toLamp = lampAt.xyz - world;
    float lampReach = max(1. - dot(toLamp, toLamp) * lampAt.w, 0.);
    float lamp = lampReach * lampReach * (.25 + .75 * max(dot(facing, toLamp) * inversesqrt(dot(toLamp, toLamp) + .001), 0.));

    vec3 always = albedo * (mix(groundLight, skyLight, up) * sky + lampLight * lamp + (surface.z + glow) * 9.);
    vec3 sunlit = albedo * sunLight * (max(towardsLight, 0.) + surface.w * (.3 + .45 * max(-towardsLight, 0.)));
#ifndef SCENERY
    vec3 toEye = normalize(eye - world);
    float grazing = 1. - max(dot(facing, toEye), 0.);
    grazing *= grazing;
    grazing *= grazing;
    float sharpness = exp2(2. + surface.y * 7.);
    float highlight = pow(max(dot(facing, normalize(lightFrom + toEye)), .0001), sharpness) * (sharpness * .04 + .3);
    vec3 mirror = (albedo + .125) * surface.y;
    always += skyLight * sky * (grazing * rim * (.2 + up) * (albedo + .25)
        + mirror * (grazing * 1.5 + smoothstep(.1, .9, reflect(-toEye, facing).y) * .35));
    always += albedo * vec3(1., .9, .75) * (fillLight * sky * max(dot(facing, toEye) * .7 + up * .6, 0.));
    sunlit += sunLight * mirror * (max(towardsLight, 0.) * highlight);
#endif

    vec4 haze = Fog(world);
#ifdef FAR
    // No shadows reach this far; what sees little of the sky is likely to see little of the sun.
    color = Tone(mix(always + sunlit * (.35 + .55 * sky), haze.rgb, haze.a));
#else
    ambient = vec4(always, detailUv.x);
    direct = vec4(sunlit, detailUv.y);
    inShadow = vec4((worldToShadow * vec4(world + facing * .025, 1.)).xyz * .5 + .5, surface.x * 255.);
    fog = vec4(haze.rgb * haze.a, 1. - haze.a);
#endif
#ifdef TEXTURED
    uv = pictureUv;
#endif
#ifdef GLASS
    opacity = paint.a * tint.a;
#endif
    gl_Position = worldToClip * vec4(world, 1.);
}
#elif defined(FAR)
void main() {
    result = vec4(color, 0.);
}
#else
uniform sampler2DArray details;
uniform sampler2DShadow shadowMap;
uniform sampler2D picture;
uniform float shadowTexel;

float SunAt(vec2 offset) {
    return texture(shadowMap, vec3(inShadow.xy + offset * shadowTexel, inShadow.z));
}

float Sun() {
#if defined(SOFTEST)
    float sun = 0.;
    for (int x = -1; x <= 1; x++)
        for (int y = -1; y <= 1; y++) sun += SunAt(vec2(x, y) * 1.2) / 9.;
#elif defined(SOFT)
    float sun = (SunAt(vec2(.8, .45)) + SunAt(vec2(-.8, -.45))) * .5;
#else
    float sun = SunAt(vec2(0.));
#endif
    vec2 fromMiddle = abs(inShadow.xy - .5);
    return mix(sun, .7, clamp(max(fromMiddle.x, fromMiddle.y) * 12. - 5., 0., 1.));
}

void main() {
    float grain = texture(details, vec3(ambient.w, direct.w, inShadow.w)).r * 2.;
#if defined(GROUND)
    vec4 ground = texture(picture, uv);
    vec3 light = (ambient.rgb * ground.a + direct.rgb * Sun()) * ground.rgb * ground.rgb;
#elif defined(TEXTURED)
    vec3 light = (ambient.rgb + direct.rgb * Sun()) * Linear(texture(picture, uv).rgb);
#else
    vec3 light = ambient.rgb + direct.rgb * Sun();
#endif
    vec3 shown = Tone(light * (grain * fog.a) + fog.rgb);
#ifdef GLASS
    result = vec4(shown, 1.) * opacity;
#else
    result = vec4(shown, 0.);
#endif
}
#endif
