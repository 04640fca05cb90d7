/*
 * Checks what leaves the game over the network or by mail: problem reports, the player's name and
 * the country lookup. The constructor points the web address at a listener on this machine, and
 * Serve plays the server for one request: it starts a routine, reads what arrives, sends the given
 * answer and runs frames until the routine is done. Mail holds the last opened link in readable
 * form, so a test can compare the mail with the upload that went before it.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.RegularExpressions;

namespace Halvex.Tests;

public class ReportTests : SaveTest
{
    /// <summary>
    /// Port 0 lets the system pick a free port, which is known only after Start; the address is
    /// therefore set after it.
    /// </summary>
    readonly TcpListener server = new(IPAddress.Loopback, 0);

    public ReportTests()
    {
        server.Start();
        Settings.Set("web_server", $"http://{server.LocalEndpoint}/");
        Settings.Set("support_mail", "post@halvex.example");
    }

    static string Mail => Uri.UnescapeDataString(Links.LastOpened.AbsoluteUri);

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    /// Runs the routine to its end, answers its request, and returns that.
    string Serve(IEnumerator steps, string status = "200 OK", string answer = "")
    {
        var routine = NewOwner().StartRoutine(steps);
        // Blocks the thread that runs the frames, so the routine must have begun its request by
        // the time StartRoutine returns.
        using var visitor = server.AcceptTcpClient();
        var (request, buffer) = ("", new byte[1 << 16]);
        // A GET is complete at its blank line, a multipart upload at the two dashes that close its
        // last boundary.
        while (!Regex.IsMatch(request, @"^GET.*\r\n\r\n$|--\r\n$", RegexOptions.Singleline))
            request += Encoding.UTF8.GetString(buffer, 0, visitor.GetStream().Read(buffer));
        // The status may bring further header lines with it, as the 302 case does. The length
        // counts characters, which equals the bytes as long as the answer is ASCII.
        visitor.GetStream()
            .Write(Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nConnection: close\r\nContent-Length: {answer.Length}\r\n\r\n{answer}"));
        while (!routine.IsDone) Frames();
        return request;
    }

    [Theory]
    [InlineData(0, false, "t")]
    [InlineData(0, true, "c")]
    [InlineData(6000, true, "p")]
    public void The_report_button_opens_a_mail_with_the_players_tag_and_sends_nothing(int gold, bool hasBought, string tag)
    {
        Korvane.addgold(gold);
        if (hasBought) IAPManager.SetConsumer();
        new SceneObject().Add<privacypolicy>().ReportProblem();

        // The backreference demands that the body repeats the very ticket of the subject.
        Assert.Matches(
            $@"^mailto:post@halvex.example\?subject=\[Halvex] Ticket Error ({tag}1_\d+_\d\d?)"
                + @"&body=Ticket_\1\nWrite here the problem$",
            Mail);
        Assert.False(server.Pending());
    }

    [Theory]
    [InlineData("200 OK")]
    [InlineData("500 Broken")]
    [InlineData("302 Found\r\nLocation: file:///elsewhere")]
    public void An_upload_carries_the_files_that_exist_and_the_mail_follows_whatever_the_answer(string status)
    {
        // Two files exist, so two parts are expected. They keep their own field names, file and
        // file3, instead of being numbered anew.
        Write(Progress, ProgressWithGold(77));
        Write(Cards + ".bk", "cards");
        string request = Serve(RateUsPopUp.UploadReportProblem(), status);

        // The ticket is taken from the mail and then looked for in the upload, which proves that
        // both carry the same one.
        string ticket = Regex.Match(Mail, @"Game Suggestions t(t\d+_\d+)&").Groups[1].Value;
        Assert.StartsWith("POST /halvex/halvex_uploadfile.php ", request);
        Assert.Equal(
            [$"file; filename={ticket}_datos.txt", $"file3; filename={ticket}_cartas_bk.txt"],
            Regex.Matches(request, @" name=(\w+; filename=[\w.]+)").Select(field => field.Groups[1].Value));
        Assert.Contains(ProgressWithGold(77), request);
    }

    [Theory]
    [InlineData("")]
    [InlineData("http://halvex.example")]
    public void Without_a_safe_address_nothing_is_sent_and_the_player_is_told(string address)
    {
        // Plain http to another host is refused like an empty address, while the loopback address
        // of the constructor is accepted.
        Settings.Set("web_server", address);
        NewOwner().StartRoutine(Ticket.Problem().UploadThenMail());
        Frames(2);
        Assert.Contains(Scene.FindAll<Label>(), label => label.Text == "Your saved game was not sent.");
    }

    [Fact]
    public void A_name_is_registered_intact_and_only_until_the_server_has_taken_it()
    {
        Settings.Set("player_name", "Tomo & Rika");
        // A routine that ends at its first MoveNext has sent nothing: here because nobody is
        // signed in, at the end because the name is already registered.
        Assert.False(SocialtoServer.SendSocialInfo().MoveNext());
        Account.SignIn(_ => { });
        RunUntil(() => Account.IsSignedIn);

        // The 500 must not count as registered, or the next call would send no request and Serve
        // would wait for a visitor in vain.
        Serve(SocialtoServer.SendSocialInfo(), "500 Broken");
        Assert.StartsWith(
            "GET /halvex/hx_send_username.php?userid=Tomo%20%26%20Rika&avatarpath=&country=XX ",
            Serve(SocialtoServer.SendSocialInfo()));
        Assert.False(SocialtoServer.SendSocialInfo().MoveNext());
    }

    [Theory]
    [InlineData("200 OK", """{"country_code": "ES", "country_name": "Spain"}""", "ES")]
    [InlineData("200 OK", "sorry", "XX")]
    [InlineData("500 Broken", """{"country_code": "ES"}""", "XX")]
    public void The_country_comes_from_the_answer_or_is_unknown(string status, string answer, string country)
    {
        Settings.Set("country_server", $"http://{server.LocalEndpoint}");
        // The ampersand has to arrive as %26; unescaped, it would cut the key short in the query.
        Settings.Set("country_key", "a&b");

        Assert.StartsWith("GET /me?auth=a%26b ", Serve(CountryLookup.GetCountryCode(), status, answer));
        Assert.Equal(country, SavedData.LoadString("countrycode"));
    }
}
