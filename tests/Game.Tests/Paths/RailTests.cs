/*
 * Checks the moving track systems: a train with wagons on a path, a conveyor of segments, and a
 * chain that runs along a row of balls. In each, a few pieces are used again and again, so the
 * tests let time pass in steps and measure the spacing of the pieces at every look. Railway builds
 * the scene for the two train tests, while the others place their own markup.
 */
namespace Halvex.Tests;

public class RailTests : WorldTest
{
    /// <summary>
    /// The marks are positions, turned into objects Mark0, Mark1 and so on in path order. Twelve
    /// pieces and two wagons are always made, and Starting2 runs before the caller lets any time
    /// pass.
    /// </summary>
    static RailPathSystem Railway(string fields, params string[] marks)
    {
        // Builds a reference list for an attribute: Links("Mark", 3) gives "#Mark0 #Mark1 #Mark2".
        static string Links(string name, int count) => string.Join(' ', Enumerable.Range(0, count).Select(i => $"#{name}{i}"));

        var rail = Place($"""
            <object>
              <RailPathSystem pointsPath="{Links("Mark", marks.Length)}" train="#Engine" vagones="#Wagon0 #Wagon1"
                              UpdateSegmentos="true" segmentos="{Links("Piece", 12)}" {fields}/>
              <object name="Engine"/><object name="Wagon0"/><object name="Wagon1"/>
              {string.Concat(marks.Select((at, i) => $"""<object name="Mark{i}" at="{at}"/>"""))}
              {string.Concat(Enumerable.Range(0, 12).Select(i => $"""<object name="Piece{i}"/>"""))}
            </object>
            """).Get<RailPathSystem>()!;
        rail.Starting2();
        return rail;
    }

    static string Segments(int count) => string.Concat(Enumerable.Range(0, count).Select(i => $"""<object name="S{i}"/>"""));

    [Fact]
    public void On_a_loop_every_vehicle_has_rails_under_it_lap_after_lap()
    {
        // Sixteen marks at 22.5 degrees make a full ring of radius 50, about 314 round.
        var circle = Enumerable.Range(0, 16).Select(i => Quaternion.Euler(0, i * 22.5f, 0) * Vector3.Forward * 50);
        var rail = Railway(
            """isLoop="true" counterTotal="20" desfasevagon="0.03" distanceUnitaria="10" """,
            [.. circle.Select(at => FormattableString.Invariant($"{at.X} 0 {at.Z}"))]);

        for (int look = 0; look < 100; look++)
        {
            foreach (var vehicle in rail.vagones.Append(rail.train))
                Assert.InRange(rail.segmentos.Min(piece => Vector3.Distance(piece.Position, vehicle!.Position)), 0, 5.5f);
            Seconds(0.5f);
        }
    }

    [Fact]
    public void On_a_track_shorter_than_its_pieces_the_train_starts_and_holds_at_both_ends()
    {
        var rail = Railway("""counterTotal="20" desfasevagon="0.25" """, "0 0 0", "0 0 15", "0 0 30");

        Seconds(1);
        // The last wagon trails the train and would still be before the start of the track, so it
        // has to wait at z = 0.
        Assert.InRange(rail.vagones[1].Position.Z, -1, 1);
        Seconds(30);
        Assert.Equal(30, rail.train.Position.Z, 0.1f);
        // At the end no track lies ahead to look along, yet the train must keep facing forwards.
        Assert.Equal(1, rail.train.Forward.Z, 0.01f);
    }

    [Fact]
    public void The_conveyor_keeps_an_unbroken_chain_ahead_of_its_viewer()
    {
        var conveyor = Place($"""
            <object>
              <AvanceForward speed="20" direction="0 0 -1" desviacion_spawn="0 0 -280" margendistancia="130"
                             segmentos="#S0 #S1 #S2 #S3 #S4 #S5"/>
              {Segments(6)}
            </object>
            """).Get<AvanceForward>()!;

        // At speed 20, 1.7 seconds is 34 units. That differs from the spacing of 40, so the looks
        // catch the chain in different phases, and over twenty looks it runs well past its own
        // length of 240.
        for (int look = 0; look < 20; look++)
        {
            Seconds(1.7f);
            var ahead = conveyor.segmentos.Select(segment => segment.Transform.Position.Z).Where(z => z > -20).Order().ToList();
            // The nearest segment has to be within half a spacing of the viewer at zero, otherwise
            // there is a hole beneath him.
            Assert.InRange(ahead[0], -20, 20);
            Assert.InRange(ahead[^1], 75, 180);
            Assert.All(ahead.Zip(ahead.Skip(1)), pair => Assert.Equal(40, pair.Second - pair.First, 0.01f));
        }
    }

    [Fact]
    public void Segments_of_a_chain_come_again_and_keep_two_sections_apart()
    {
        var chain = Place($"""
            <object>
              <TrainSystem segmentos="#S0 #S1 #S2 #S3" balls="#A #B #C #D #E"/>
              <object name="A"/><object name="B" at="0 0 10"/><object name="C" at="0 0 20"/>
              <object name="D" at="0 0 30"/><object name="E" at="0 0 40"/>{Segments(4)}
            </object>
            """).Get<TrainSystem>()!;
        // At the start three of the four segments are in use and the one with index 3 waits.
        Assert.Equal([3], chain.id_segmentos_out);

        Seconds(0.5f);
        for (int look = 0; look < 10; look++)
        {
            Seconds(2);
            // The balls end at z = 40, so the filter leaves out whatever rests there. The two that
            // remain are 20 apart, two sections of 10.
            var moving = chain.segmentos.Select(segment => segment.Position.Z).Where(z => z < 39).Order().ToList();
            Assert.Equal(2, moving.Count);
            Assert.Equal(20, moving[1] - moving[0], 1f);
        }
    }
}
