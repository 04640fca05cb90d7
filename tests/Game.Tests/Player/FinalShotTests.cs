/*
 * Checks how the last bullet of a mission is filmed. Each test puts its dummies in place, starts
 * the mission with a weapon and, where needed, a header, and then aims and fires. From there it
 * follows Film, the main camera, the soldiers and the mission's outcome. On film a soldier is hit
 * when the bullet arrives and not when the trigger is pulled, so a test that needs his death waits
 * for it with Until.
 */
namespace Halvex.Tests;

public class FinalShotTests : RangeTest
{
    /// <summary>
    /// Header for StartWith. Kesu shows no film under an empty header, while several Lintu tests
    /// pass no header and still get one.
    /// </summary>
    const string WithFilm = "hasDisparoFinalAssault=True";

    /// <summary>
    /// xUnit builds a new instance for each test, so this is set before any StartWith. The tests
    /// count on a dummy's death being the last one needed.
    /// </summary>
    public FinalShotTests() => HasSentry = false;

    /// <summary>
    /// Searched anew on each read, so it turns null once the film is gone. The waits for Film ==
    /// null depend on that.
    /// </summary>
    static DisparoFinal? Film => Scene.Find<DisparoFinal>();

    static void FireAtTheHead()
    {
        AimAt(Middle(Soldiers[0].Head));
        FireOnce();
    }

    [Theory]
    [InlineData("Kesu")]
    [InlineData("Lintu")]
    public void The_last_kill_waits_for_the_filmed_bullet_and_wins_the_mission(string weapon)
    {
        Dummy("2 14");
        StartWith(weapon, WithFilm);

        FireAtTheHead();
        Seconds(2);
        // Two seconds after the trigger the film's camera is in charge and the victim still lives,
        // because the kill is held back for the bullet.
        Assert.Same(Film!.MainCam, Camera.Main);
        Assert.False(Soldiers[0].isDead);

        Until(() => Startup.Outcome == "won");
        // One shot and one head shot: the filmed bullet must not be counted a second time.
        Assert.Equal((1, 1), (Shots, MissionTempData.headshots));
        Until(() => Time.Scale == 1);
    }

    /// <summary>
    /// Each row takes away one condition. The first has a deadly shot but no film in the header,
    /// the second has the film but a target with too much health.
    /// </summary>
    [Theory]
    [InlineData("", 30)]
    [InlineData(WithFilm, 4000)]
    public void There_is_no_film_when_the_mission_wants_none_or_the_shot_does_not_kill(string header, float health)
    {
        Dummy("2 14", health);
        StartWith("Kesu", header);

        FireAtTheHead();

        Assert.Null(Film);
        // Proves that the shot did hit, so that a plain miss cannot pass for a missing film.
        Assert.True(Soldiers[0].isDead || Soldiers[0].damage > 0);
    }

    [Fact]
    public void The_fight_goes_on_when_the_target_survives_the_film()
    {
        Dummy("2 14");
        StartWith("Kesu", WithFilm);
        FireAtTheHead();
        // Raised only after the shot, when the film of a deadly hit is already running, so that he
        // outlives the bullet.
        Soldiers[0].damage_objetive = 4000;
        Soldiers[0].Shooting();
        // Even when told to shoot he holds his fire during the film. The last line checks that he
        // takes it up again.
        Assert.False(Soldiers[0].isShooting);

        Until(() => Film == null);

        Assert.Same(Player.CamaraPlayerCam, Camera.Main);
        Assert.True(Mission.estadoescena < SceneController.EstadosEscena.prefinal);
        Assert.Equal(1, Time.Scale);
        FireOnce();
        Until(() => Soldiers[0].isShooting);
    }

    [Fact]
    public void The_train_stands_still_for_the_film_and_runs_on_when_the_target_survives()
    {
        Dummy("2 14");
        StartWith("Kesu", WithFilm);
        // The track runs 100 units along X and lies at Z 200, far behind the target. That is why
        // progress is read from Position.X below.
        var rails = Place("""
            <object at="0 0 200">
              <RailPathSystem pointsPath="#From #To" train="#Train"/>
              <object name="From"/><object name="To" at="100 0 0"/><object name="Train"/>
            </object>
            """).Get<RailPathSystem>()!;
        rails.Starting2();
        FireAtTheHead();
        Soldiers[0].damage_objetive = 4000;
        Assert.False(rails.isActivo);

        Until(() => Film == null);

        // Read after the film, so that only movement since its end counts.
        float place = rails.train.Position.X;
        Seconds(1);
        Assert.True(rails.train.Position.X > place + 1);
    }

    [Fact]
    public void A_dazed_guard_stays_on_the_ground_while_the_camera_is_on_him()
    {
        Dummy("2 14");
        StartWith("Kesu", WithFilm);
        Soldiers[0].isZombie = true;
        FireAtTheHead();
        Until(() => Soldiers[0].isDead);
        Seconds(5);
        Assert.True(Soldiers[0].Object.IsOn);
    }

    /// <summary>
    /// He stands at X 1, with the wall 0.6 to one side of him or the other.
    /// </summary>
    [Theory]
    [InlineData(1.6f)]
    [InlineData(0.4f)]
    public void The_hit_is_seen_from_the_side_that_no_wall_hides(float wall)
    {
        Dummy("1 14");
        Wall($"{wall} 13.5", "0.2 6 3");
        StartWith("Kesu", WithFilm);
        FireAtTheHead();

        Until(() => Soldiers[0].isDead);

        Vector3 eye = Film!.MainCam.Transform.Position;
        // The product is negative only when camera and wall are on opposite sides of him. With the
        // wall at 1.6 the camera must be left of 0.5, with the wall at 0.4 right of 1.5.
        Assert.True((eye.X - 1) * (wall - 1) < -0.3f, $"The camera is at {eye}");
    }

    [Fact]
    public void The_camera_does_not_follow_him_under_water()
    {
        Dummy("1 14");
        StartWith("Kesu", WithFilm);
        Place("""<object><Terrain waterLevel="-1"/><object><Water/></object></object>""");
        FireAtTheHead();
        Until(() => Soldiers[0].isDead);

        // Without the ground the body drops through the water level of -1. The camera has to stay
        // above -0.5 even when he is below -4.
        Scene.FindObject("Ground")!.Destroy();
        Until(() => Soldiers[0].Spine2.Position.Y < -4);

        Assert.InRange(Film!.MainCam.Transform.Position.Y, -0.5f, 4);
    }

    [Fact]
    public void Leaves_that_stop_no_bullet_are_kept_out_of_the_picture_too()
    {
        Dummy("1 14");
        StartWith("Kesu", WithFilm);
        Vector3[] corners = [new(1.6f, 0, 12), new(1.6f, 0, 15), new(1.6f, 4, 12), new(1.6f, 4, 15)];
        Vertex[] hedge = [.. corners.Select(corner => new Vertex(corner, Vector3.Left, Color.White))];
        // Two triangles form an upright sheet at X 1.6. It gets a renderer but no collider, so
        // only a check of what is drawn can find it.
        new SceneObject("Hedge").Add<MeshRenderer>().Mesh = new Mesh(hedge, [0, 1, 2, 2, 1, 3]);
        FireAtTheHead();

        Until(() => Soldiers[0].isDead);

        Assert.InRange(Film!.MainCam.Transform.Position.X, -2, 0.6f);
    }

    [Fact]
    public void A_bullet_through_three_fells_them_one_after_another()
    {
        foreach (string place in new[] { "0.8 14", "0.8 14.8", "0.8 15.6" }) Dummy(place);
        StartWith("Lintu");
        Player.CurrentWeapon.WeaponParams.damage = 1000;
        // Aiming at the middle one of the row lets the bullet pass through all three.
        AimAt(Middle(Soldiers[1].Spine2));
        FireOnce();

        Until(() => Soldiers[0].isDead);
        float firstHit = Time.Real;
        Until(() => Soldiers[2].isDead);
        // Measured in real time, because the film changes the time scale.
        Assert.InRange(Time.Real - firstHit, 2.5f, 6);
        Assert.InRange(Film!.MainCam.FieldOfView, 70, 75);

        Until(() => Startup.Outcome == "won");
        Assert.Equal((2, 1), (MissionTempData.num_dosmuertosUnaBala, MissionTempData.num_tresmuertosUnaBala));
        Assert.Equal(3, MissionTempData.num_maxmuertosUnaBala);
    }

    [Fact]
    public void The_rest_of_a_burst_flies_on_into_the_crate_behind_the_victim()
    {
        // Builds on another film and adds a second bullet, set off to the side and lower, which
        // has to fly past the victim.
        Resources.AddText("KorvanePrefabs/DisparoFinal", """
            <object prefab="KorvanePrefabs/DisparoFinalSCARL">
              <DisparoFinal morebalas="#Second"/>
              <change name="Bullet"><object name="Second" at="0.4 -0.4 0"/></change>
            </object>
            """);
        Dummy("0.8 14");
        Crate("Behind", "1.7 0.6 18", 500);
        StartWith("Lintu");
        Piece("Behind").Get<BoxCollider>()!.Size = new Vector3(1.2f, 3, 0.5f);
        FireAtTheHead();

        Until(() => Soldiers[0].isDead);
        // The crate is still whole when the victim dies and has lost 100 a second later, so the
        // two hits come one after the other.
        Assert.Equal(500, Piece("Behind").actualDamage);
        Seconds(1);

        Assert.Equal(400, Piece("Behind").actualDamage);
    }

    [Fact]
    public void A_mutant_can_be_the_last_to_fall()
    {
        Resources.AddText("KorvanePrefabs/Mutants/Brute", """
            <object layer="8"><MutantController/><BoxCollider center="0 1 0" size="1 2 1"/></object>
            """);
        MoreActors = $"""
            <Mutants><Mutant id="1">
              <prefab>Brute</prefab><oleada>0</oleada><turno>0</turno><grupoCobertura>0</grupoCobertura>{Point("4 14")}
              <IsInitialActivo>True</IsInitialActivo><IsLoopingWay>False</IsLoopingWay>
            </Mutant></Mutants>
            """;
        Dummy("-4 14");
        StartWith("Lintu");
        // The soldier has to die first, so that the mutant is the last enemy left.
        Shoot(Soldiers[0], 100);
        Until(Mission.map_mutants[0].IsActive);
        Mission.map_mutants[0].damage_global = 1;

        // The middle of the prefab's box: its centre is 1 above the point 4 14.
        AimAt(new Vector3(4, 1, 14));
        FireOnce();

        Assert.NotNull(Film);
        Until(() => Startup.Outcome == "won");
    }

    [Fact]
    public void A_snipers_miss_is_not_filmed_although_the_objective_would_hold()
    {
        Objective = $"CheckerId={(int)MissionObjetiveTypes.SURVIVE_TIME} Value=60";
        Dummy("2 14");
        StartWith("Lintu");
        AimAt(new Vector3(0, 8, 30));
        Rise();
        Until(() => Player.scope_activated);
        // Set right before the shot, so that the time objective is met at that moment while the
        // bullet itself hits nobody.
        MissionTempData.tiempojuego = 60;

        FireOnce();

        Assert.Null(Film);
    }

    [Fact]
    public void Without_its_film_the_last_shot_is_an_ordinary_one()
    {
        // An empty object takes the place of the film's prefab. The kill must then come at once,
        // with no wait.
        Resources.AddText("KorvanePrefabs/DisparoFinalSCARL", "<object/>");
        Dummy("2 14");
        StartWith("Kesu", WithFilm);

        FireAtTheHead();

        Assert.True(Soldiers[0].isDead);
    }

    [Fact]
    public void His_very_last_bullet_can_win_the_mission()
    {
        Dummy("2 14");
        StartWith("Kesu", WithFilm);
        // Brings the stock to exactly one whatever it was: from 50 it adds -49. Reload then puts
        // that bullet into the clip.
        Korvane.AddBulletsGamblit(1 - Korvane.bulletsGamblit);
        Player.CurrentWeapon.Reload();

        FireAtTheHead();

        Until(() => Startup.Outcome == "won");
    }
}
