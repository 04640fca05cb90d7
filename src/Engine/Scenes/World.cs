namespace Halvex.Engine;

/// The frame: everything that runs, in the order in which it runs.
public static class World
{
    /// More steps than this in one frame would only make the next frame longer still.
    const int MostPhysicsSteps = 24;

    static readonly List<(SceneObject Object, double Due)> Doomed = [];

    static float unsimulated;

    /// One whole frame without a picture.
    public static void Step(float realSeconds)
    {
        RunLogic(realSeconds);
        EndFrame();
    }

    /// All that comes before drawing.
    public static void RunLogic(float realSeconds)
    {
        Time.Advance(realSeconds);
        App.RunPosted();
        Device.Step();
        Scene.SwitchIfAsked();
        Input.Update();
        Ui.Step();

        StepPhysics();

        Callbacks.StartNew();
        Callbacks.Frame.Run();
        NamedCalls.RunDue();
        DestroyDue();
        Routine.ResumeDue();

        // What this frame created starts before it is first drawn.
        Callbacks.StartNew();

        Callbacks.Animate.Run();
        Callbacks.AfterFrame.Run();
        Callbacks.Sighting.Run();

        // Ground that moved has dragged its loose children along, which the physics step had done already.
        MovingGround.MeasureAll();
        if (MovingGround.IsAnyMoving) Simulation.Show(unsimulated / Time.PhysicsStep);
        Warmup.EndFrame();
        Sound.Update();
    }

    /// All that comes after drawing.
    public static void EndFrame() => Routine.ResumeAtEndOfFrame();

    /// Destroys every object and puts the engine back as it was at the start.
    public static void Reset()
    {
        Warmup.Reset();
        Scene.Reset();
        Physics.Reset();
        Callbacks.Reset();
        Routine.Reset();
        NamedCalls.Reset();
        Doomed.Clear();
        unsimulated = 0;
        Time.Reset();
        Clock.Reset();
        Input.Reset();
        Ui.Reset();
        Sound.Reset();
        App.Reset();
        Device.Reset();
        Resources.Reset();
    }

    internal static void DestroyLater(SceneObject target, float seconds) => Doomed.Add((target, Time.ExactNow + seconds));

    static void StepPhysics()
    {
        float frameDelta = Time.Delta;
        unsimulated = MathF.Min(unsimulated + frameDelta, MostPhysicsSteps * Time.PhysicsStep);
        while (unsimulated >= Time.PhysicsStep)
        {
            Time.Delta = Time.PhysicsStep;
            unsimulated -= Time.Delta;
            Callbacks.PhysicsStep.Run();
            Physics.Step(Time.Delta, lead: frameDelta - unsimulated);
        }
        Simulation.Show(unsimulated / Time.PhysicsStep);
        Time.Delta = frameDelta;
    }

    static void DestroyDue()
    {
        for (int i = 0; i < Doomed.Count; i++)
            if (Doomed[i].Due <= Time.ExactNow) Doomed[i].Object.Destroy();
        Doomed.RemoveAll(static entry => entry.Object.IsDestroyed);
    }
}
