namespace Halvex.Tests;

public class FinalShotTests : RangeTest
{
    const string WithFilm = "hasDisparoFinalAssault=True";

    public FinalShotTests() => HasSentry = false;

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
        Assert.Same(Film!.MainCam, Camera.Main);
        Assert.False(Soldiers[0].isDead);

        Until(() => Startup.Outcome == "won");
        Assert.Equal((1, 1), (Shots, MissionTempData.headshots));
        Until(() => Time.Scale == 1);
    }

    [Theory]
    [InlineData("", 30)]
    [InlineData(WithFilm, 4000)]
    public void There_is_no_film_when_the_mission_wants_none_or_the_shot_does_not_kill(string header, float health)
    {
        Dummy("2 14", health);
        StartWith("Kesu", header);

        FireAtTheHead();

        Assert.Null(Film);
        Assert.True(Soldiers[0].isDead || Soldiers[0].damage > 0);
    }

    [Fact]
    public void The_fight_goes_on_when_the_target_survives_the_film()
    {
        Dummy("2 14");
        StartWith("Kesu", WithFilm);
        FireAtTheHead();
        Soldiers[0].damage_objetive = 4000;

        Until(() => Film == null);

        Assert.Same(Player.CamaraPlayerCam, Camera.Main);
        Assert.True(Mission.estadoescena < SceneController.EstadosEscena.prefinal);
        Assert.Equal(1, Time.Scale);
        FireOnce();
    }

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
        Assert.True((eye.X - 1) * (wall - 1) < -0.3f, $"The camera is at {eye}");
    }
}
