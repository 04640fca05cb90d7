/*
 * Checks that bodies stay aboard ground that moves, get pushed by it, and collide only where their
 * layers allow. Drive moves an object by its transform on every frame, and MovingGround beside it
 * on the same object marks it as ground that carries or pushes. Deck has its upper face at 0, so a
 * unit box rests on it at 0.5.
 */
namespace Halvex.Tests;

public class MovingGroundTests : WorldTest
{
    public class Drive : Component
    {
        public Vector3 Velocity, Push;
        public float Turn;

        protected override void OnFrame()
        {
            // Speed grows before the move, so a push already shifts the object in its first frame.
            Velocity += Push * Time.Delta;
            Transform.Translate(Velocity * Time.Delta);
            Transform.Rotate(Vector3.Up * Turn * Time.Delta);
        }
    }

    static Drive Deck() => Place("""
        <object name="Deck"><MovingGround/><Drive/><BoxCollider center="0 -0.25 0" size="4 0.5 8"/></object>
        """).Get<Drive>()!;

    static RigidBody Box(string pose) => Place($"<object {pose}><BoxCollider/><RigidBody/></object>").Get<RigidBody>()!;

    [Theory]
    [InlineData("0 0 3", 0, false)]
    [InlineData("0 0 3", 0, true)]
    [InlineData("0 0.02 0", 0, false)]
    [InlineData("0 -1 0", 0, false)]
    [InlineData("0 0 0", 40, false)]
    public void Ground_that_sets_off_wakes_and_carries_what_lies_on_it(string push, float turn, bool isItsChild)
    {
        var deck = Deck();
        var box = Box("at='1 0.6 1'");
        if (isItsChild) box.Transform.Parent = deck.Transform;
        Seconds(3);
        // The deck may set off only once the box sleeps, since waking it is part of the test.
        Assert.True(box.IsSleeping);

        (deck.Push, deck.Turn) = (Values.Parse<Vector3>(push), turn);
        Seconds(8);

        // Measured in the deck's own space, because the deck itself may have gone 96 units or
        // turned by 320 degrees.
        var aboard = deck.Transform.InverseTransformPoint(box.Transform.Position);
        Assert.True(Vector3.Distance(aboard, new Vector3(1, 0.5f, 1)) < 0.15f, aboard.ToString());
    }

    [Theory]
    [InlineData(30, false)]
    [InlineData(60, true)]
    [InlineData(120, false)]
    public void What_comes_loose_at_full_speed_drops_straight_down_and_does_not_tremble(int frameRate, bool isItsChild)
    {
        var deck = Deck();
        deck.Velocity = new Vector3(0, 0, 25);
        // Steps the world directly, so that each case sets its own frame length; the deck is
        // already under way when the box appears.
        for (int i = 0; i < 7; i++) World.Step(1f / frameRate);
        var box = Box($"at='0 1.5 {deck.Transform.Position.Z}'");
        if (isItsChild) box.Transform.Parent = deck.Transform;

        for (int i = 0; i < 3 * frameRate; i++)
        {
            World.Step(1f / frameRate);
            // The first four steps are left out to let the box take up the speed. At 25 a second
            // even a frame of 1/120 covers 0.21, so lagging one frame behind would break the 0.06.
            if (i > 3) Assert.Equal(deck.Transform.Position.Z, box.Transform.Position.Z, 0.06f);
        }
        Assert.Equal(0.5f, box.Transform.Position.Y, 0.03f);
    }

    [Fact]
    public void A_ram_pushes_a_body_that_sleeps_on_other_ground()
    {
        Ground.Add((_, _) => 0);
        var box = Box("at='0 0.5 0'");
        Seconds(3);

        Place("<object at='0 0.5 -5'><MovingGround/><Drive velocity='0 0 2'/><BoxCollider size='3 1 1'/></object>");
        Seconds(4);

        // The ram gets from -5 to 3, its front face to 3.5, so the middle of the box is at about 4
        // or has slid a little further.
        Assert.InRange(box.Transform.Position.Z, 3.9f, 4.6f);
    }

    [Theory]
    [InlineData("Wreckage", "Metal", true)]
    [InlineData("Wreckage", "Wreckage", true)]
    [InlineData("Wreckage", "Enemies", false)]
    [InlineData("Enemies", "Wreckage", false)]
    [InlineData("Scenery", "Sky", false)]
    public void Layers_say_what_bumps_into_what(string falling, string lying, bool isStopped)
    {
        Place($"<object layer='{lying}'><BoxCollider/></object>");
        // The second pair tests body against body; a mass of 1000 without gravity hardly gives way
        // when hit.
        Place($"<object layer='{lying}' at='3 0 0'><BoxCollider/><RigidBody usesGravity='false' mass='1000'/></object>");
        RigidBody[] bodies = [Box($"layer='{falling}' at='0 2 0'"), Box($"layer='{falling}' at='3 2 0'")];

        Seconds(2);

        // A box that was stopped rests at about 1; one that passed through is far below 0.9 after
        // two seconds.
        Assert.All(bodies, body => Assert.Equal(isStopped, body.Transform.Position.Y > 0.9f));
    }
}
