using System.Globalization;
using vrk.core.account;
using vrk.engine.drawing;

namespace vantrel.profile;

/// <summary>Shows by which name others know the player, on the text of its object.</summary>
public sealed class LoggedInPlayerNameRenderer : VersionedView<ScreenNameData>
{
    /// <summary>With the name, and with the number that tells it from others of that name.</summary>
    [Authored]
    private string nameFormat = "{0}+{1}";

    /// <summary>Shows the number in a way of its own, if there is one.</summary>
    [Authored]
    private Text? screenNameIdText;

    private Text screenNameText = null!;

    protected override void OnStarted()
    {
        screenNameText = this.GetComponentOrThrow<Text>();

        // A dialog can still come while the player signs out.
        Model = AccountProvider.Find() is { Initialized: true, Account: var player } ? player.GetOne<ScreenNameData>() : null;
        base.OnStarted();
    }

    protected override void dirtyUpdate()
    {
        if (screenNameIdText.Exists())
        {
            screenNameText.Value = Model!.ScreenName ?? "";
            screenNameIdText.Value = $"+{Model.ScreenNameId}";
        }
        else
        {
            screenNameText.Value = string.Format(CultureInfo.InvariantCulture, nameFormat, Model!.ScreenName, Model.ScreenNameId);
        }
    }
}
