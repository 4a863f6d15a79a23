using System.Collections;
using vantrel.prompts;
using vrk.core.account;

namespace vantrel.profile;

/// <summary>Has the player say what they like best.</summary>
public sealed class PresentPlayerTypeChoice : Command
{
    protected override IEnumerator execute()
    {
        var chosen = AccountProvider.Find().Account.GetPlayerType();
        var prompt = new PlayerTypeChoicePrompt(chosen);
        yield return new DisplayVantrelPrompt(VantrelModalScope.Application, prompt);

        if (prompt.Resolved && prompt.Result != chosen && SessionProvider.Find() is { Initialized: true } session)
        {
            session.Write(new SetPlayerType(prompt.Result));
        }
    }
}

/// <summary>For a button that asks the player what they like best.</summary>
public sealed class PresentPlayerTypeChoiceOnSelect : Component
{
    public void Event_Present() => CommandUtil.Execute(new PresentPlayerTypeChoice());
}
