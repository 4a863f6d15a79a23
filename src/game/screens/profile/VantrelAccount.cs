/*
 * Builds an account component from its serialized form and ties the game's own data parts to it.
 * Each part is handed attributes fetched from that same component, so the component has to exist
 * before the parts do. The caller gets the component back, not the composition.
 */
using vantrel.cards.archetypes;
using vantrel.login;
using vantrel.looks;
using vantrel.quests;
using vrk.core.account;
using vrk.core.achievements;
using vrk.core.settings.serverSettings;

namespace vantrel.profile;

/// <summary>Decides what data belongs to the player's account. All of it follows the account's attributes.</summary>
public sealed class VantrelAccount : IAccountFactory
{
    public AccountComponent Create(SerializableAccount account)
    {
        var made = new AccountComponent(account);
        // Nothing keeps the composition here; it is made for what its constructor does with the
        // component and the parts. The grant interval is passed as a function, so SessionOptions
        // is looked up when the interval is asked for and need not be findable yet.
        _ = new DataComposition(
            made,
            new ScreenNameData(made.GetAttribute(VantrelAttributes.ScreenName), made.GetAttribute(VantrelAttributes.ScreenNameID)),
            new ServerSettingsData(made.GetAttribute(VantrelAttributes.AccountSettings)),
            new GuestData(made.GetAttribute(VantrelAttributes.GuestAccount)),
            new ProfileData(made.GetAttribute(VantrelAttributes.ChestOffersReceived)),
            new TotemData(made.GetAttribute(VantrelAttributes.PlayerDoodad)),
            new DailyQuests(made.GetAttribute(VantrelAttributes.CurrentDailyQuests)),
            new ThemeDeckData(
                made.GetAttribute(VantrelAttributes.DailyThemeDeckQuestGrant),
                static () => Finder.FindOrThrow<SessionOptions>().TimeBetweenThemeDeckGrants,
                made.GetAttribute(VantrelAttributes.NextDailyThemeDeckQuestAchievementID)));
        return made;
    }
}
