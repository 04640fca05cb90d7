// Rain, snow and sand. Each quad finds its place from its number, in a box that wraps round a point ahead of the eye.
PASS vec4 color;
PASS vec2 uv;

#ifdef VERTEX
uniform vec3 middle, box, travelled;
uniform vec4 streak;   // its way, and its width
uniform vec4 sprite;   // two corners on the sheet
uniform vec2 air;      // how far it flutters, and how near to the eye it begins to fade
uniform float pixelAtOneMetre;
uniform mat4 intoShelter[3];

float Largest(vec3 value) {
    value = abs(value);
    return max(value.x, max(value.y, value.z));
}

void main() {
    float number = float(gl_VertexID / 6);
    int corner = gl_VertexID % 6;
    vec2 side = vec2(corner == 1 || corner == 2 || corner == 4, corner == 2 || corner >= 4);
    vec3 start = Scatter(number + vec3(0., 17., 43.)), chance = Scatter(number + vec3(71., 5., 29.));

    vec3 flutter = sin(time * (.7 + chance.yzx * 1.4) + start * 40.) * air.x;
    vec3 inBox = fract(start + (travelled * (.75 + .5 * chance.x) + flutter - middle) / box) - .5;
    vec3 world = middle + inBox * box;
    float away = distance(world, eye);
    float opacity = tint.a * (.45 + .55 * chance.z) * (1. - smoothstep(.4, .5, Largest(inBox)));
    opacity *= smoothstep(air.y * .6, air.y * 1.6, away);
    for (int i = 0; i < 3; i++) opacity *= step(1., Largest((intoShelter[i] * vec4(world, 1.)).xyz));

    // A thinner one would flicker, so it fades instead.
    float size = streak.w * (.6 + .8 * chance.y), width = max(size, away * pixelAtOneMetre * 2.2);
    opacity *= sqrt(size / width);
    vec3 toEye = (eye - world) / away;
    vec3 way = streak.xyz + vec3(0., .0001, 0.);
    way -= toEye * dot(way, toEye);
    vec3 along = normalize(way);
    vec3 offset = (way + along * width) * (side.x - .5) + cross(along, toEye) * (width * (side.y - .5));

    vec3 light = skyLight + sunLight * .4;
#ifdef FIXED_LAMPS
    light += FixedLight(world);
#endif
    color = vec4(Tone(light * Linear(tint.rgb)), 1.) * opacity;
    uv = mix(sprite.xy, sprite.zw, side);
    gl_Position = worldToClip * vec4(world + offset * step(.004, opacity), 1.);
}
#else
void main() {
    result = color * texture(picture, uv);
}
#endif
