using System.Collections;
using vantrel.profile;
using vantrel.prompts;
using vrk.core.account;
using vrk.core.account.messages;

namespace vantrel.login;

/// <summary>Has a player whom only a partner knows choose the name that others see. There is no way around it.</summary>
public sealed class EnforceValidUserScreenName : Command
{
    private const string forbidden = """?.,`!@%^&*()[]{};"/\<>+""";

    /// <summary>In seconds.</summary>
    private const float SetScreenNameTimeout = 10;

    /// <summary>Whoever took a name like those that the server gives would be asked again and again.</summary>
    public static bool IsValid(string name) =>
        name.Length is >= 5 and <= 24
        && !name.Any(static letter => char.IsWhiteSpace(letter) || forbidden.Contains(letter))
        && !AccountExtensions.IsTempScreenName(name)
        && !AccountExtensions.IsGuestScreenName(name);

    protected override IEnumerator execute()
    {
        var session = SessionProvider.Find();
        var name = "";

        while (session.Initialized && AccountProvider.Find().Account.IsCurrentScreenNameTemp())
        {
            var question = new GuestNameInput(
                "landing.screennamerules.label", "login.selectusername.submit", title: "guest.inputscreenname.header.label", textValidateFunc: IsValid,
                initialInput: name);
            yield return new DisplayVantrelPrompt(VantrelModalScope.Application, question);

            if (question.Result is not { } chosen)
            {
                continue;
            }

            name = chosen;
            var request = new WriteToSessionAndAwaitResponse<AccountPropertiesUpdated, VantrelScreenNameError>(session, new VantrelSetScreenName(name));
            var asking = request.WithInterrupt();
            yield return asking.InterruptAfter(SetScreenNameTimeout).WithSpinnerWithoutMessage();
            var error = asking.Interrupted ? "login.selectusername.error.message.timeout"
                : request.FailureResponse is { Error: { Length: > 0 } reason } ? reason
                : request.SuccessResponse is null ? "login.selectusername.error.message.generic"
                : "";

            if (error.Length > 0)
            {
                yield return new DisplayVantrelPrompt(VantrelModalScope.Application, new OkPrompt(error, "login.selectusername.error.title"));
            }
        }
    }
}

/// <summary>The player chooses the name that others see.</summary>
[VrkJsonMessage]
public sealed class VantrelSetScreenName(string screenName)
{
    [JsonName("ScreenName")]
    public string ScreenName => screenName;
}

/// <summary>The player can't have the name, for the reason given.</summary>
public sealed class VantrelScreenNameError : NetworkMessageEvent
{
    [JsonName("Error")]
    public string? Error { get; set; }
}
