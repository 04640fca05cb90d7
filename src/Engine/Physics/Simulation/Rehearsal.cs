using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;
using SolverBody = Jitter2.Dynamics.RigidBody;
using SolverWorld = Jitter2.World;

namespace Halvex.Engine;

/// Drops a chain of limbs in a world of its own, once and on another thread, so that the solver is compiled
/// before the first soldier falls. Without it the picture stands still for a fifth of a second at that moment.
static class Rehearsal
{
    const int Limbs = 8;
    const int Steps = 100;

    static Thread? thread;

    public static void Begin()
    {
        if (thread != null) return;
        thread = new Thread(Play) { Name = nameof(Rehearsal), IsBackground = true };
        thread.Start();
    }

    static void Play()
    {
        using var world = Simulation.CreateSolver();
        var floor = AddBody(world, new(0, -1, 0), new(10, 1, 10), rounding: 0);
        floor.MotionType = MotionType.Static;

        var last = AddBody(world, new(0, 1, 0), new(0.15f), rounding: 0);
        for (int i = 1; i < Limbs; i++) last = AddLimb(world, last, i);

        // Scraps begin inside what they break off, which is worked out in a way of its own.
        var scrap = AddBody(world, new(4, -0.3f, 0), new(0.2f), rounding: 0);
        scrap.Orientation = Quaternion.Euler(0, 30, 0);

        for (int step = 0; step < Steps; step++)
        {
            Vector3 end = last.Position;
            world.RegisterContact(0, last.Shapes[0].ShapeId, world.NullBody, last, end.WithY(0), end, JVector.UnitY);
            world.Step(0.02f, multiThread: false);
        }
        world.Remove(last);
    }

    static SolverBody AddLimb(SolverWorld world, SolverBody holder, int number)
    {
        var limb = AddBody(world, new(0.5f * number, 1 + 0.2f * number, 0), new(0.1f, 0, 0), rounding: 0.1f);
        var range = AngularLimit.FromDegree(0, 20);
        world.CreateConstraint<BallSocket>(holder, limb).Initialize((holder.Position + limb.Position) * 0.5f);
        world.CreateConstraint<ConeLimit>(holder, limb).Initialize(JVector.UnitX, JVector.UnitX, range);
        if (number % 2 == 0) world.CreateConstraint<TwistAngle>(holder, limb).Initialize(JVector.UnitX, JVector.UnitX, range);
        else world.CreateConstraint<HingeAngle>(holder, limb).Initialize(JVector.UnitZ, AngularLimit.Full);
        return limb;
    }

    static SolverBody AddBody(SolverWorld world, Vector3 position, Vector3 extents, float rounding)
    {
        var body = world.CreateRigidBody();
        body.AddShape(
            new SolidShape(new Solid(Vector3.Zero, Quaternion.Identity, extents, rounding)), MassInertiaUpdateMode.Preserve);
        body.SetMassInertia(JSymmetricMatrix.CreateScale(new JVector(0.05f)), 1);
        body.Position = position;
        body.EnableCcd = true;
        return body;
    }
}
