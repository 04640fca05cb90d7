/*
 * Parses small missions in which a soldier borrows fields from named kinds through "like", and
 * checks which value holds and which mistakes are refused. Read wraps the soldier and the shared
 * Kinds block in one mission; the tests look at the resulting elements or at the exception's
 * message.
 */
namespace Halvex.Game.Tests;

public class ShorthandTests : WorldTest
{
    const string Kinds = """
        <kinds>
          <kind name="Tired" speed_interpoints="0.1" inital_Path="Bed Chair"/>
          <kind name="Frail" like="Rifleman" Damage_Objetive="5"/>
          <kind name="Echo" like="Echo"/>
        </kinds>
        """;

    /// <summary>
    /// The soldier's own value beats the kind's, whether written as attribute or child element, and
    /// of two words the first wins: "Tired Rifleman" gives 0.1, "Rifleman Tired" 0.5. The list "Bed
    /// Chair" reads as two values, and Gate replaces both.
    /// </summary>
    [Theory]
    [InlineData("<Enemigo like='Rifleman'/>", "speed_interpoints", "0.5")]
    [InlineData("<Enemigo like='Tired Rifleman'/>", "speed_interpoints", "0.1")]
    [InlineData("<Enemigo like='Rifleman Tired'/>", "speed_interpoints", "0.5")]
    [InlineData("<Enemigo like='Tired'/>", "inital_Path", "Bed|Chair")]
    [InlineData("<Enemigo like='Tired' inital_Path='Gate'/>", "inital_Path", "Gate")]
    [InlineData("<Enemigo like='Tired'><inital_Path>Gate</inital_Path></Enemigo>", "inital_Path", "Gate")]
    [InlineData("<Enemigo like='Frail'/>", "Damage_Objetive", "5")]
    [InlineData("<Enemigo turno='1'/>", "turno", "")]
    public void The_nearest_word_holds_and_lists_are_replaced_whole(string soldier, string field, string expected) =>
        Assert.Equal(expected, string.Join('|', Read(soldier).All<string>("Enemigo/" + field)));

    [Theory]
    [InlineData("Nobody")]
    [InlineData("Echo")]
    public void A_kind_that_is_unknown_or_like_itself_is_refused_with_its_line(string kind)
    {
        var failure = Assert.Throws<MissionFileException>(() => Read($"<Enemigo like='{kind}'/>"));
        Assert.StartsWith($"line 2: <Enemigo> is like \"{kind}\"", failure.Message);
    }

    /// <summary>
    /// Read appends Kinds as well, so Tired is defined twice here, while Rifleman and Jetty clash
    /// with names defined outside this text.
    /// </summary>
    [Theory]
    [InlineData("<kinds><kind name='Tired'/></kinds>", "repeats the name \"Tired\"")]
    [InlineData("<kinds><kind name='Rifleman'/></kinds>", "repeats the name \"Rifleman\"")]
    [InlineData("<kinds from='Levels/Selva/Kinds'><kind name='Jetty'/></kinds>", "repeats the name \"Jetty\"")]
    [InlineData("<kinds from='Levels/Nowhere'/>", "which is no file")]
    public void A_repeated_name_or_a_missing_file_is_refused(string kinds, string problem) =>
        Assert.Contains(problem, Assert.Throws<MissionFileException>(() => Read("<Enemigo like='Guard'/>" + kinds)).Message);

    static MissionElement Read(string soldier) => MissionElement.Parse($"<mission>\n{soldier}{Kinds}</mission>");
}
