/*
 * Turns the marks of an animation clip into sounds at the place where they happen. OnMark chooses
 * the sound and its volume, and asks StepOn for the ground under the foot when the mark is a step
 * or a landing. Play then loads the clip by its path. A mark with no case here makes no sound.
 */
namespace Halvex.Art;

/// The sounds of a person's own movement, by the marks of his clips and the ground that he stands on.
static class Footsteps
{
    const float Probe = 0.12f;
    const float RunningSpeed = 4;

    public static void OnMark(string mark, Vector3 place, float speed)
    {
        switch (mark)
        {
            // Steps grow louder with speed: 0.45 at a standstill, 0.725 at 2, full at 4.
            case "step": Play(StepOn(place), place, Maths.Lerp(0.45f, 1, speed / RunningSpeed)); break;
            case "land": Play(StepOn(place), place, 1); break;
            case "slide": Play("Sounds/move/roll", place, 1); break;
            case "rustle" or "hand" or "grenade_released": Play("Sounds/move/cloth", place, 1); break;
            case "pump": Play("Sounds/weapon/bolt", place, 0.8f); break;
        }
    }

    static string StepOn(Vector3 place)
    {
        // Starts 12 cm above the place, so a foot slightly sunk into the ground still finds it,
        // and reaches 24 cm below.
        Physics.Raycast(place + Vector3.Up * Probe, Vector3.Down, out var ground, Probe * 3, Layers.Surroundings);
        // The first match wins, so metal goes before any tag, and a tag before the see-through
        // layer. No object at all matches none of the patterns and sounds like earth.
        return ground.Object switch
        {
            { Layer: Layers.Metal } => "Sounds/move/step_metal",
            { Tag: "wood" } => "Sounds/move/step_wood",
            { Tag: "stone" } => "Sounds/move/step_stone",
            { Tag: "snow" } => "Sounds/move/step_snow",
            { Tag: "sand" } => "Sounds/move/step_sand",
            { Layer: Layers.SeeThrough } => "Sounds/move/step_gravel",
            _ => "Sounds/move/step_earth",
        };
    }

    static void Play(string path, Vector3 place, float volume) => Sound.PlayAt(Resources.Load<Clip>(path), place, volume);
}
