/*
 * Makes one two-second helicopter loop from a noise bed, 36 evenly spaced blade slaps, or 18 a
 * second, and a faint high tone.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

static class HelicopterSounds
{
    const double LoopSeconds = 2;
    const int BladesInLoop = 36;

    [SoundList]
    static void Register() => Loop("machine/helicopter", "EnemyGuns", -15, Rotor);

    /// Each blade slaps the air, over the wash and the turbine's whistle.
    static Signal Rotor(Synth s)
    {
        var rotor = s.Pink(LoopSeconds + 0.3).BandPass(hertz: 700, q: 0.4).Loop(LoopSeconds).Normalize().Gain(_ => 0.25);
        for (int i = 0; i < BladesInLoop; i++)
        {
            var slap = s.Pink(0.07).BandPass(hertz: 380, q: 0.7).Normalize().Envelope(attack: 0.004, hold: 0.003, decay: 0.014)
                .Add(s.Thud(fromHertz: 120, toHertz: 55, decay: 0.02).Lasting(0.07));
            // Every fourth slap is louder. BladesInLoop must stay a multiple of four, or the
            // accent stumbles where the loop restarts.
            rotor.AddAround(slap, at: i * LoopSeconds / BladesInLoop, gain: i % 4 == 0 ? 1 : 0.75);
        }
        // 2400 Hz over 2 s is a whole number of cycles, so the tone closes on itself.
        return rotor.Normalize().Add(Synth.Tone(LoopSeconds, _ => 2400, 1, 0.3), gain: 0.015);
    }
}
