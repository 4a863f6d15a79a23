using System.Collections;
using vantrel.campaigns.messages;
using vantrel.login;
using vantrel.notices;
using vantrel.preferences;

namespace vantrel.campaigns;

/// <summary>Has the player begin anew with the campaign that introduces players.</summary>
public sealed class ResetCampaignCommand : Command
{
    /// <summary>In seconds.</summary>
    private const float patience = 10;

    protected override IEnumerator execute()
    {
        var reset = new WriteToSessionAndAwaitResponse<CampaignStatus>(SessionProvider.Find(), new CampaignReset());
        yield return reset.InterruptAfter(patience);

        if (reset.Response is not null)
        {
            CommandUtil.Execute(new PostLoginTransition());
        }
        else if (SessionProvider.Find().Initialized)
        {
            Toaster.Refuse("road.skip.failed");
        }
    }
}

/// <summary>For those who try the game: begins its first campaign anew. Players don't see it.</summary>
public sealed class ResetCampaign : Component
{
    public void Reset() => CommandUtil.Execute(new ResetCampaignCommand());

    protected override void OnStarted() => this.SetActive(Prefs.Instance.ResetCampaignAvailable);
}
