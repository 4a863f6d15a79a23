using vantrel.cards.archetypes;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.ids;
using vrk.platform;

namespace vantrel.profile;

/// <summary>What the game asks about the player's account before it shows, locks or offers something. Without an answer it is no, or 0.</summary>
public static class AccountExtensions
{
    private const string TempUserNamePrefix = "temp_";
    private const string GuestUserNamePrefix = "guest_";

    /// <summary>Whether the account service doesn't know the player, or not yet.</summary>
    public static bool IsNonVrkAccount(this AccountComponent account) => account.GetAttribute(VantrelAttributes.GuestAccount).Value == true;

    /// <summary>A player who has chosen a name is no guest, whoever knows the account.</summary>
    public static bool IsGuest(this AccountComponent account) => account.IsNonVrkAccount() && account.IsCurrentScreenNameTemp();

    /// <summary>Whether the player still has the name that the server has given.</summary>
    public static bool IsCurrentScreenNameTemp(this AccountComponent account)
    {
        var name = account.GetAttribute(VantrelAttributes.ScreenName).Value;
        return IsTempScreenName(name) || IsGuestScreenName(name);
    }

    public static bool IsTempScreenName(string? screenName) =>
        string.IsNullOrEmpty(screenName) || screenName.StartsWith(TempUserNamePrefix, StringComparison.Ordinal);

    public static bool IsGuestScreenName(string? screenName) =>
        !string.IsNullOrEmpty(screenName) && screenName.StartsWith(GuestUserNamePrefix, StringComparison.Ordinal);

    public static int GetABTestCohort(this AccountComponent account, AttributeDefinition<int?> cohort) => account.GetAttribute(cohort).Value ?? 0;

    public static int GetABTestCohort(this AccountComponent account, int key)
    {
        switch (AttributeDefinitions.Definitions[key])
        {
            case null:
                Log.Warning($"Couldn't find an attribute definition with key {key}");
                return 0;
            case AttributeDefinition<int?> cohort:
                return account.GetABTestCohort(cohort);
            case var other:
                Log.Warning($"AttributeDefinition with key {key} has format {other.ValueType}, which is not valid for A/B test attributes.");
                return 0;
        }
    }

    public static bool IsInABTestCohort(this AccountComponent account, ExperimentID experiment, CohortID cohort) =>
        account.GetAttribute(VantrelAttributes.ABTestingCohorts).Value?.GetValueOrDefault(experiment) == cohort;

    public static bool HasAvatarSet(this AccountComponent account) => account.GetAttribute(VantrelAttributes.AvatarID).Value is not null;

    public static int LevelForTotem(this AccountComponent account, ArchetypeID totem)
    {
        if (Archetypes.Find().TryGetArchetype(totem, out var archetype))
        {
            return account.LevelForTotem(archetype);
        }

        Log.Error($"No archetype found for ID {totem}");
        return 0;
    }

    /// <summary>Each totem names the attribute in which accounts have its level.</summary>
    public static int LevelForTotem(this AccountComponent account, ArchetypeComponent totem) =>
        totem.GetAttribute(VantrelAttributes.IntAttributeReference).Value is { } key
            ? account.GetAttribute(new AttributeDefinition<int?>(key)).Value ?? 0
            : 0;

    /// <summary>The account service knows that, so it needs no account.</summary>
    public static bool IsEmailVerified(this AccountComponent? account) =>
        PlatformProvider.Token?.Attributes?.ClientAttributes?.GetValueOrDefault("EmailVerified") is true;

    public static bool CanJoinAsAdmin(this AccountComponent account) => account.isAdminFor("Join");

    public static bool CanInviteAsAdmin(this AccountComponent account) => account.isAdminFor("RequestMatch");

    public static PlayerTypes GetPlayerType(this AccountComponent account) =>
        account.GetAttribute(VantrelAttributes.PlayerType).Value is { } type ? EnumUtil.Parse<PlayerTypes>(type) : PlayerTypes.Unset;

    private static bool isAdminFor(this AccountComponent account, string privilege) =>
        account.GetAttribute(VantrelAttributes.AdminObserverPrivileges).Value?.Contains(privilege) == true;
}
