/*
 * Measures animated people in motion: aim readiness, return from hits, hands on the weapon, foot
 * contact, step sounds and allocation. Figure spawns a person with a weapon on the weapon bone,
 * and Set raises animator parameters to bring about a stance. The tests then run frames and read
 * bones or parameters back. The clip test instead samples the motions straight into a PoseSolver,
 * without a scene.
 */
using Halvex.Art;

namespace Halvex.Tests;

/// Numbers find what film strips hide: sliding feet, lost grips, a muzzle beside its target.
public class MotionTests : WorldTest
{
    static Person Figure(string name, string weapon = "Kesu")
    {
        var person = Resources.Spawn<Person>($"People/{name}")!;
        Resources.Spawn($"Models/{weapon}", person[Bone.Weapon]);
        return person;
    }

    /// <summary>
    /// Sets each named parameter to 1 as a float, which also serves for those that tests later
    /// switch with SetBool.
    /// </summary>
    static Animator Set(Person person, string parameters)
    {
        var animator = person.Get<Animator>()!;
        foreach (string name in Values.Words(parameters)) animator.SetFloat(name, 1);
        return animator;
    }

    /// <summary>
    /// Rising over low cover needs no sideways step, so the lean is 0. Stepping out of high cover
    /// shifts to 1 on the right and -1 on the left.
    /// </summary>
    [Theory]
    [InlineData("IsLoR", "IsAimTop", 0)]
    [InlineData("IsLoL", "IsAimTop", 0)]
    [InlineData("IsHiR", "IsAim", 1)]
    [InlineData("IsHiL", "IsAim", -1)]
    public void The_player_may_fire_a_quarter_second_after_rising_and_no_hit_takes_that_away(string cover, string aim, float lean)
    {
        var animator = Set(Figure("Tomo"), cover);
        Seconds(1);
        Assert.Equal(0, animator.GetFloat("IsAimIK"));

        animator.SetBool(aim, true);
        Seconds(0.25f);
        // The hit comes as soon as the aim is up. The loop then asks for exactly 1 in every frame,
        // so even a brief dip of the aim fails.
        animator.SetTrigger("Hit");
        for (int frame = 0; frame < 90; frame++)
        {
            Assert.Equal(1, animator.GetFloat("IsAimIK"));
            Frames();
        }
        Assert.Equal(lean, animator.GetFloat("OffsetLateral"));

        animator.SetBool(aim, false);
        Seconds(1);
        Assert.Equal((0, 0), (animator.GetFloat("IsAimIK"), animator.GetFloat("OffsetLateral")));
    }

    [Theory]
    [InlineData("", "Rifle_Idle Blend Tree")]
    [InlineData("IsCover", "CoverLo.Rifle_Idle")]
    [InlineData("IsCover IsLoR", "CoverLo.Rifle_Idle")]
    [InlineData("IsCover IsLoFront", "CovLoFront.Rifle_CrouchLoop")]
    [InlineData("IsCover IsHiR", "CovHiR.CoverHi_AimR")]
    [InlineData("IsCover IsHiR IsHiBack", "CovHiR.CoverHi_AimL")]
    public void A_soldier_finds_back_to_his_firing_pose_after_a_hit(string stance, string state)
    {
        var animator = Set(Figure("Rifleman"), $"{stance} IsShoot");
        Seconds(1.2f);
        animator.SetTrigger("HitTrigger2");
        Seconds(0.15f);
        // Shortly after the trigger the hit must outweigh the aim. Without this check the test
        // would pass if the hit were ignored altogether.
        Assert.True(animator.GetFloat("IsAimIK") < 0.5f && animator.GetFloat("isHitting") > 0.5f);

        Seconds(0.7f);
        // By 0.85 seconds after the hit both values must have arrived exactly, not merely be
        // close.
        Assert.Equal((1, 0), (animator.GetFloat("IsAimIK"), animator.GetFloat("isHitting")));
        Assert.Equal($"Base Layer.{state}", animator.CurrentState(0).Path);
    }

    /// <summary>
    /// The targets lie ahead, about 48 degrees to the left and high up, and about 51 degrees to the
    /// right at ground height, each with another person and weapon.
    /// </summary>
    [Theory]
    [InlineData("Tomo", "Kesu", 0, 1.2f, 12)]
    [InlineData("Rika", "Lintu", -9, 6, 8)]
    [InlineData("Bruno", "Gombro", 5, 0, 4)]
    public void The_bore_points_at_the_target_with_both_hands_on_the_weapon(string name, string weapon, float x, float y, float z)
    {
        var person = Figure(name, weapon);
        var target = person.Get<AimIK>()!.Target = new SceneObject("Target").Transform;
        target.Position = new Vector3(x, y, z);
        Set(person, "IsLoR IsAimTop");
        Seconds(1.5f);

        var muzzle = person.Transform.FindDeep("Muzzle")!;
        // The direction is taken from the muzzle itself. Measured from the body, the weapon's
        // offset would show up as an error at close range.
        Assert.InRange(Vector3.Angle(muzzle.Forward, target.Position - muzzle.Position), 0, 0.2f);
        Assert.InRange(
            Vector3.Distance(person.Transform.FindDeep("LeftGrip")!.Position, person.Transform.FindDeep("handref")!.Position),
            0,
            0.02f);
    }

    [Fact]
    public void Whoever_reloads_keeps_his_left_elbow_out_of_his_chest()
    {
        // Half extents of an ellipse around the chest. Y is 1 so that the division leaves the
        // flattened height alone.
        var halfChest = new Vector3(0.2f, 1, 0.15f);
        var person = Figure("Rika");
        var animator = Set(person, "IsReload");
        animator.SetTrigger("ReloadTrigger");
        for (int frame = 0; frame < 126; frame++)
        {
            Frames();
            var elbow = person[Bone.Spine2].InverseTransformPoint(person[Bone.LeftForeArm].Position);
            // Dividing by the half extents turns the ellipse into a unit circle, so a length above
            // 1 is outside. An elbow at x = 0.1, z = 0.15 gives (0.5, 1), length 1.12, and passes.
            Assert.True((elbow.Flat / halfChest).Length() > 1, $"{elbow} in frame {frame}");
        }
    }

    [Theory]
    [InlineData("Rifleman", 1)]
    [InlineData("Rifleman", 2.1f)]
    [InlineData("Rufo", 3.2f)]
    [InlineData("Tomo", 5.2f)]
    [InlineData("Porter", 3.4f)]
    public void Feet_carry_a_person_at_any_speed_without_sliding_or_sinking(string name, float speed)
    {
        const float touching = 0.033f;
        var person = Figure(name);
        Set(person, "InputSpeed InputMagnitude");
        var toe = person[Bone.LeftToe];
        float slid = 0;
        int framesDown = 0;

        for (int frame = 0; frame < 240; frame++)
        {
            var before = toe.Position;
            // The body is moved by hand and the animation has to answer with a foot that stays
            // behind on its spot.
            person.Transform.Translate(Vector3.Forward * (speed * FrameTime));
            Frames();
            Assert.True(toe.Position.Y > 0.015f, $"The toe is in the ground in frame {frame}");
            // The first 60 frames let the gait settle. After that a frame counts only if the toe
            // is low both before and after it, with the limit scaled to the person's size, so that
            // lifting and landing are not taken for sliding.
            if (frame < 60 || MathF.Max(before.Y, toe.Position.Y) > touching * person.Size) continue;
            slid += Vector3.Distance(before.Flat, toe.Position.Flat);
            framesDown++;
        }

        // Too few frames on the ground would prove nothing, and none would make the next line
        // divide by zero.
        Assert.True(framesDown > 15);
        // The share of the body's travel that the toe went along with while down: 0 is a planted
        // foot, 1 one that is dragged.
        Assert.InRange(slid / (framesDown * FrameTime * speed), 0, 0.1f);
    }

    [Fact]
    public void Every_step_sounds_like_the_ground_that_it_meets()
    {
        Place("""<object at="0 -0.5 0" tag="wood"><BoxCollider size="4 1 40"/></object>""");
        var person = Figure("Rifleman");
        Set(person, "InputSpeed");
        List<string> heard = [];
        Sound.Started += clip => heard.Add(clip.Name);

        for (int frame = 0; frame < 210; frame++)
        {
            person.Transform.Translate(Vector3.Forward * (3 * FrameTime));
            Frames();
        }

        // The lower limit catches missed steps and the upper one steps that sound twice.
        Assert.InRange(heard.Count, 9, 11);
        Assert.All(heard, name => Assert.EndsWith("step_wood", name));
    }

    [Fact]
    public void No_clip_loses_its_grip_or_puts_a_joint_in_the_ground()
    {
        var solver = new PoseSolver();
        var hold = WeaponHold.Rifle;
        List<string> faults = [];
        // Only motions that replace the first part of the body are checked, as the others do not
        // make a whole pose on their own.
        var wholeBody = Resources.Load<MotionLibrary>("Clips/People")!.Motions.Where(clip => clip.Value.Replaces[0]);
        foreach (var (name, motion) in wholeBody)
        {
            for (float time = 0; time < motion.Length; time += FrameTime)
            {
                var pose = default(Pose);
                // Sample writes through a view of the pose's own values, so the local variable is
                // filled in place.
                motion.Sample(time / motion.Length, Pose.Values(ref pose));
                solver.Solve(pose, hold, new Vector3(0, 1.3f, 20), default);

                // The place for the left wrist: the fore hold carried into the weapon's current
                // frame, then stepped back from grip to wrist.
                var wrist = hold.Fore.In(solver[Bone.Weapon]).Point(-Skeleton.WristToGrip(Skeleton.Left));
                // The grip is only demanded while the left hand is wholly on the fore hold, not
                // free or at the magazine, bolt or support.
                bool grips = pose.Left is { Free: 0, OnMagazine: 0, OnBolt: 0, OnSupport: 0 };
                if (grips && Vector3.Distance(wrist, solver[Bone.LeftHand].Position) > 0.03f)
                    faults.Add($"{name}: grip lost at {time:F2}");
                if (name != "climb" && Enum.GetValues<Bone>().Any(bone => solver[bone].Position.Y < 0.015f))
                    faults.Add($"{name}: in the ground at {time:F2}");
            }
        }
        // Cutting the last four characters, the time as in "0.25", leaves clip and fault, so each
        // pair is listed once instead of for every frame.
        Assert.True(faults.Count == 0, string.Join('\n', faults.DistinctBy(fault => fault[..^4])));
    }

    [Fact]
    public void A_fighting_person_allocates_nothing()
    {
        var person = Figure("Rifleman");
        var animator = Set(person, "IsCover");

        // Fires for 70 of every 120 frames and is hit at 0, 100, 200 and 300, so hits fall both in
        // and out of firing. Advance is called directly, which keeps the rest of the frame out of
        // the measurement.
        void Fight()
        {
            for (int frame = 0; frame < 360; frame++)
            {
                animator.SetBool("IsShoot", frame % 120 < 70);
                if (frame % 100 == 0) animator.SetTrigger("HitTrigger1");
                animator.Advance(FrameTime);
            }
        }

        // The first fight absorbs one-time allocations, and only the second, identical one is
        // measured.
        Fight();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Fight();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
