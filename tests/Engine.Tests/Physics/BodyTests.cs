/*
 * Drops, pushes, joins and drives bodies, and checks where they end up and what their components
 * are told. Drop and Floor build the usual scene, Seconds lets the world run, and Witness records
 * contacts and trigger messages for the checks afterwards. Expected numbers come from plain
 * mechanics, with tolerances for the fixed steps of the simulation.
 */
namespace Halvex.Tests;

public class BodyTests : WorldTest
{
    public class Witness : Component
    {
        public readonly List<string> Seen = [];
        public Contact First;

        /// <summary>
        /// Keeps only the first contact; a collider of null marks that none has come yet.
        /// </summary>
        protected override void OnCollision(Contact contact) => First = First.Collider is null ? contact : First;
        protected override void OnTriggerEnter(Collider other) => Seen.Add("enter " + other.Name);
        protected override void OnTriggerStay(Collider other) => Seen.Add("stay");
        protected override void OnTriggerExit(Collider other) => Seen.Add("exit " + other.Name);
    }

    public class Fuse : Component
    {
        protected override void OnCollision(Contact contact) => Destroy();
    }

    static RigidBody Drop(string collider, string pose = "at='0 3 0'") =>
        Place($"<object {pose}>{collider}<RigidBody/></object>").Get<RigidBody>()!;

    /// <summary>
    /// The box is 0.1 thick and its centre is at -0.05, so its upper face lies at exactly 0.
    /// </summary>
    static SceneObject Floor() => Place("<object name='Ground' at='0 -0.05 0'><BoxCollider size='40 0.1 40'/></object>");

    /// <summary>
    /// The shapes all rest with their middle at 0.3. Thrown at 40 a second, the sphere covers about
    /// 0.67 in a sixtieth of a second, far more than the 0.1 of the box floor, and still must not
    /// pass through.
    /// </summary>
    [Theory]
    [InlineData("<BoxCollider size='0.6 0.6 0.6'/>", true, 0)]
    [InlineData("<BoxCollider size='0.6 0.6 0.6'/>", false, 0)]
    [InlineData("<SphereCollider radius='0.3'/>", true, 40)]
    [InlineData("<SphereCollider radius='0.3'/>", false, 40)]
    [InlineData("<CapsuleCollider radius='0.3' axis='0'/>", true, 0)]
    public void A_body_lands_reports_it_and_comes_to_rest(string collider, bool isTerrain, float thrownDown)
    {
        if (isTerrain) Ground.Add((_, _) => 0);
        else Floor();
        var body = Drop(collider, "at='0.3 3 0.2' turn='0 20 10'");
        (body.Velocity, body.AngularDrag) = (Vector3.Down * thrownDown, 2);
        var witness = body.Object.Add<Witness>();

        Seconds(5);

        Assert.Equal(0.3f, body.Transform.Position.Y, 0.03f);
        Assert.True(body.IsSleeping);
        Assert.Equal("Ground", witness.First.Object.Name);
        // The normal points from the ground to the body. The relative velocity is positive upwards
        // although the body falls; 2.7 of free fall alone give about 7.3.
        Assert.True(witness.First.Normal.Y > 0.95f && witness.First.RelativeVelocity.Y > 5, witness.First.ToString());
        Assert.Equal(0, witness.First.Point.Y, 0.05f);
    }

    [Fact]
    public void A_sleeping_body_falls_when_its_support_turns_into_a_trigger()
    {
        var floor = Floor();
        var body = Drop("<BoxCollider/>");
        Seconds(3);

        // Nothing touches the sleeping body itself, so the change to its support has to wake it.
        floor.Get<Collider>()!.IsTrigger = true;
        Seconds(1);

        Assert.True(body.Transform.Position.Y < -3);
    }

    /// <summary>
    /// With a mass of 4 the impulse of 8 gives a speed of 2, while VelocityChange ignores the mass.
    /// Force accelerates by 2 for a single step of 0.02 seconds, hence 0.04, and then is used up.
    /// </summary>
    [Theory]
    [InlineData(ForceMode.Impulse, 2)]
    [InlineData(ForceMode.VelocityChange, 8)]
    [InlineData(ForceMode.Force, 0.04f)]
    public void A_push_off_centre_moves_and_turns(ForceMode mode, float speed)
    {
        var body = Drop("<BoxCollider/>", "");
        (body.Mass, body.UsesGravity) = (4, false);

        body.AddForceAt(new(0, 0, 8), new(-0.5f, 0, 0), mode);
        Seconds(0.1f);

        Assert.Equal(speed, body.Velocity.Z, 0.001f);
        Assert.True(body.Transform.Forward.X > 0, "a push on the left side turns it to the right");
    }

    [Fact]
    public void Switches_and_gravity_take_effect_in_flight()
    {
        var body = Drop("<BoxCollider/>", "");
        body.Constraints = Constraints.FreezePositionX | Constraints.FreezeRotation;
        // Pushes off centre along the frozen axis, so both the shift and the spin have to be held
        // back, and exactly.
        body.AddForceAt(new(5, 0, 0), Vector3.One, ForceMode.Impulse);
        Seconds(1);
        Assert.Equal((0, Quaternion.Identity), (body.Transform.Position.X, body.Transform.Rotation));
        Assert.Equal(-4.8f, body.Transform.Position.Y, 0.3f);

        body.IsKinematic = true;
        body.Transform.Position = Vector3.Zero;
        Seconds(1);
        Assert.Equal(Vector3.Zero, body.Transform.Position);

        Physics.Gravity = new(0, 0, 2);
        // The speed of the earlier fall must not come back, or the height of 7 checked below would
        // be lost.
        body.IsKinematic = false;
        Seconds(0.5f);
        body.Transform.Position = new(7, 7, 0);
        Seconds(0.5f);
        // Moving the body keeps its speed: 1 after the first half second, so 0.5 + 0.25 more along
        // Z in the second.
        Assert.True(Vector3.Distance(new(7, 7, 0.75f), body.Transform.Position) < 0.1f, body.Transform.Position.ToString());
    }

    [Fact]
    public void A_joint_holds_its_limb_within_the_cone_until_it_is_destroyed()
    {
        var limb = Drop("<CapsuleCollider radius='0.1' height='1' axis='0' center='0.5 0 0'/>");
        // Without a ConnectedBody the joint holds the limb to a fixed point in the world. Its
        // weight then pulls it down until the swing limit of 30 degrees stops it.
        var joint = limb.Object.Add<CharacterJoint>();
        (joint.Axis, joint.SwingLimit) = (Vector3.Right, 30);

        Seconds(3);
        Assert.Equal(3, limb.Transform.Position.Y, 0.02f);
        Assert.Equal(30, Vector3.Angle(Vector3.Right, limb.Transform.Right), 3f);

        joint.Destroy();
        Seconds(1);
        Assert.True(limb.Transform.Position.Y < 0);
    }

    [Fact]
    public void A_limb_falls_with_its_holder_once_that_is_let_loose()
    {
        var holder = Drop("<BoxCollider/>", "at='0 4 0'");
        holder.IsKinematic = true;
        var limb = Drop("<SphereCollider radius='0.1' center='0 -0.3 0'/>");
        limb.Object.Add<CharacterJoint>().ConnectedBody = holder;
        Seconds(0.5f);
        Assert.Equal(3, limb.Transform.Position.Y, 0.02f);

        holder.IsKinematic = false;
        Seconds(1);
        Assert.True(limb.Transform.Position.Y < 0);
        // The joint still has to keep the starting distance of 4 - 3 while both fall.
        Assert.Equal(1, Vector3.Distance(holder.Transform.Position, limb.Transform.Position), 0.05f);
    }

    [Fact]
    public void A_component_that_removes_itself_at_a_collision_does_not_cost_the_next_one_its_news()
    {
        Floor();
        var ball = Drop("<SphereCollider/>").Object;
        // Fuse is added before Witness, so that it removes itself while the collision is still
        // being passed on.
        ball.Add<Fuse>();
        var witness = ball.Add<Witness>();
        Seconds(1);
        Assert.NotNull(witness.First.Collider);
    }

    [Fact]
    public void A_car_stands_on_its_springs_drives_steers_and_brakes()
    {
        Ground.Add((_, _) => 0);
        var car = Place("""
            <object at="0 0.7 -10"><BoxCollider size="1.8 0.4 4"/><RigidBody mass="1200"/>
              <object at="-0.9 0 1.4"><Wheel/></object><object at="0.9 0 1.4"><Wheel/></object>
              <object at="-0.9 0 -1.4"><Wheel/></object><object at="0.9 0 -1.4"><Wheel/></object>
            </object>
            """).Get<RigidBody>()!;
        var wheels = car.GetAllInChildren<Wheel>();
        Seconds(2);
        // The weight of 11772 spread over four springs of 35000 presses the car down by about
        // 0.084.
        Assert.Equal(0.7f - 1200 * 9.81f / (4 * 35000), car.Transform.Position.Y, 0.02f);

        wheels.ForEach(wheel => wheel.MotorTorque = 240);
        Seconds(2);
        // A speed of 4 after 2 seconds means 2400 of force on the 1200 of mass, from 960 of torque
        // in all: a lever of 0.4.
        Assert.Equal(4, car.Velocity.Z, 0.2f);

        // The wheels come in the order of the markup, so the first two are the front pair at z
        // 1.4.
        wheels[0].SteerAngle = wheels[1].SteerAngle = 20;
        Seconds(1);
        Assert.InRange(car.Transform.EulerAngles.Y, 20, 50);

        wheels.ForEach(wheel => (wheel.MotorTorque, wheel.BrakeTorque) = (0, 1000));
        Seconds(2);
        Assert.True(car.Velocity.Length() < 0.1f);
    }

    /// <summary>
    /// Two triggers notice each other even if neither has a body, and a disabled witness goes on
    /// receiving its messages.
    /// </summary>
    [Theory]
    [InlineData("<CapsuleCollider/><RigidBody isKinematic='true'/>", true)]
    [InlineData("<CapsuleCollider isTrigger='true'/><RigidBody isKinematic='true'/>", true)]
    [InlineData("<CapsuleCollider isTrigger='true'/>", true)]
    [InlineData("<CapsuleCollider isTrigger='true'/>", false)]
    public void Triggers_report_entering_staying_at_rest_and_leaving(string guestParts, bool staysEnabled)
    {
        var witness = Place("<object><BoxCollider isTrigger='true'/></object>").Add<Witness>();
        Floor();
        var guest = Place($"<object name='Guest' at='0.7 0 0'>{guestParts}</object>");

        Seconds(1);
        witness.Enabled = staysEnabled;
        Seconds(1);
        // The guest overlaps the trigger at 0.7 and no longer at 1.1.
        guest.Transform.Position = new(1.1f, 0, 0);
        Seconds(1);

        Assert.Equal(["enter Guest", "stay", "exit Guest"], witness.Seen.Distinct());
        // Two seconds hold 100 steps of 0.02, and the first may bring the entering instead of a
        // stay.
        Assert.InRange(witness.Seen.Count(seen => seen == "stay"), 99, 100);
    }
}
