using vrk.core.android;
using vrk.core.login;
using vrk.testing;

namespace vrk.core.tests.login;

public sealed class AndroidCredentialsLogoutTests
{
    /// <param name="service">What the phone says of its games service; null where there is no phone.</param>
    /// <param name="answer">What the service says in the end.</param>
    /// <param name="expected">The error, 0 for none.</param>
    [Theory]
    [InlineData(null, 0, 1)]
    [InlineData(9, 0, 9)]
    [InlineData(0, 7, 7)]
    [InlineData(0, 0, 0)]
    public void Player_IsSignedOut_OrLearnsWhyNot(int? service, int answer, int expected)
    {
        using var game = new HeadlessGame();
        game.AddService<CommandExecutor>();
        JNIUtil.Activity = service is { } status ? new Phone(status, answer) : null;
        var logout = new AndroidCredentialsLogout("vantrel");
        CommandUtil.Execute(logout);
        game.WaitForThreads(() => logout.Completed);
        Assert.Equal(expected, logout.Status.Code);
    }

    private sealed class Phone(int status, int answer) : IAndroidActivity
    {
        public int GamesServiceStatus => status;

        /// <summary>It answers from a thread of its own.</summary>
        public void Call(string method, object?[] arguments, Action<object?> done) =>
            Task.Run(() => ((AndroidCredentialsLogout.LogoutCallback)arguments[0]!).onResult(answer == 0, "No.", answer));
    }
}
