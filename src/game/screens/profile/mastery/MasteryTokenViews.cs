using vantrel.cards.archetypes;
using vantrel.prompts;
using vrk.core.account;
using vrk.engine.drawing;

namespace vantrel.profile.mastery;

/// <summary>Gives a provider the player's token. Those who never had one see nothing of it.</summary>
public sealed class SetupMasteryTokenData : Component
{
    [Authored]
    private SubscriptionProvider provider = null!;

    [Authored]
    private SceneObject row = null!;

    protected override void OnStarted()
    {
        var expiration = AccountProvider.Find().Account.GetAttribute(VantrelAttributes.MasteryTokenExpiration);
        provider.Data = new DataComposition(new MasteryTokenData(expiration));
        row.SetActive(expiration.Value is not null);
    }
}

/// <summary>Says whether the player has a token. It notices the end by itself.</summary>
public sealed class SetLabelFromMasteryTokenExpirationStatus : VersionedSubscriber<MasteryTokenData>
{
    [Authored]
    private Text label = null!;

    [Authored]
    private string tokenExpiredLocKey = "";

    /// <summary>Has {0} for the month.</summary>
    [Authored]
    private string haveTokenLocKey = "";

    private bool haveToken;

    protected override void update()
    {
        base.update();

        if (Model is not null && Model.HaveMasteryToken != haveToken)
        {
            dirtyUpdate();
        }
    }

    protected override void dirtyUpdate()
    {
        haveToken = Model!.HaveMasteryToken;
        label.Value = haveToken ? L.LT(haveTokenLocKey, Model.GetExpirationMonthString()) : L.LT(tokenExpiredLocKey);
    }
}

/// <summary>Tells what the token is.</summary>
public sealed class MasteryTokenInfoPrompt() : DismissablePrefabPrompt(nameof(MasteryTokenInfoPrompt));

public sealed class DisplayMasteryTokenInfoPromptOnSelect : Component
{
    [Authored]
    private VantrelModalScope modalScope = VantrelModalScope.Session;

    public void Event_ShowPrompt() => CommandUtil.Execute(new DisplayVantrelPrompt(modalScope, new MasteryTokenInfoPrompt()));
}
