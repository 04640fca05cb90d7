/*
 * Tests the queue of native dialogs and the check whether a server can be reached. The network
 * test plays both sides on one thread with a local listener, so the order of request, accept,
 * reply and reading is fixed. LastOf steps a routine by hand until it yields its answer.
 */
using System.Net;
using System.Net.Sockets;

namespace Halvex.Tests;

public class PlatformTests : SaveTest
{
    [Fact]
    public void Native_dialogs_take_turns_and_answer_with_their_action()
    {
        List<(string, int)> answers = [];
        void Note(string action, int button) => answers.Add((action, button));
        AndroidNativePopUps.Answered += Note;
        AndroidNativePopUps.showDialog("Quit", "Really?", "Yes", "No", "quit");
        AndroidNativePopUps.showMessage("Note", "Withdrawn", "OK", "note");
        Assert.Equal(["Yes", "No"], MessageBox.Next.Buttons);

        MessageBox.Answer(1);
        Assert.Equal("Withdrawn", MessageBox.Next.Text);
        // Withdraws the message without an answer, so only the first dialog is reported.
        AndroidNativePopUps.dismissDialog();
        Frames();
        AndroidNativePopUps.Answered -= Note;
        Assert.Equal([("quit", 1)], answers);
        Assert.Null(MessageBox.Next);
    }

    [Fact]
    public void A_server_that_answers_gives_its_time_and_one_that_is_gone_an_error()
    {
        // Port 0 lets the system choose a free port, which LocalEndpoint then tells.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        string address = $"http://{server.LocalEndpoint}/";
        var asking = InternetReachability.CheckReachability(address);
        // The first step sends the request. It must come before the accept, which blocks until a
        // visitor connects.
        asking.MoveNext();
        using (var visitor = server.AcceptTcpClient())
        {
            Assert.Matches(@"^GET /\?p=\d{14} ", new StreamReader(visitor.GetStream()).ReadLine());
            visitor.GetStream().Write("HTTP/1.1 204 OK\r\nConnection: close\r\nDate: Tue, 01 Jan 2030 10:00:00 GMT\r\n\r\n"u8);
            Assert.Equal(new WWWResponse("", null, new DateTime(2030, 1, 1, 10, 0, 0)), LastOf(asking));
        }

        server.Stop();
        Assert.NotEmpty(LastOf(InternetReachability.CheckReachability(address)).error);
        // An address that is not of the web gets an error, even if the file exists.
        Assert.Equal("Not reachable", LastOf(InternetReachability.CheckReachability("file:///etc/hosts")).error);
    }

    static WWWResponse LastOf(IEnumerator routine)
    {
        // A null means that the routine is still waiting; the short sleep gives the network time
        // between steps.
        while (routine.Current == null && routine.MoveNext())
            Thread.Sleep(1);
        return (WWWResponse)routine.Current;
    }
}
