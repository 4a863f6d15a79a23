using System.Globalization;
using vantrel.cards.archetypes;
using vantrel.prefabs;
using vantrel.profile;
using vrk.core.account;
using vrk.core.match;

namespace vantrel.match.totems;

/// <summary>
/// Has the totem stand there that its <see cref="ArchetypeObject"/> says, as tall as its player has made it. The template is that of the
/// side, the level and whatever else the loader beside it knows.
/// </summary>
public sealed class TotemInstantiator : VersionedView<ArchetypeObject>
{
    /// <summary>Whose it is: the player's own stands left, also where both are at the same edge.</summary>
    public enum Side
    {
        Left = 0,
        Right = 1,
    }

    [Authored]
    private Side sideToFind;

    /// <summary>Shows all totems as they begin.</summary>
    [Authored]
    private bool ignoreTotemLevels;

    /// <summary>Lies under the totem. Players who have just begun have none.</summary>
    [Authored]
    private SceneObject? shadow;

    private ArchetypeObject? instance;

    /// <summary>In a match, that of the player. Elsewhere there is none, and the player's account says how tall it is.</summary>
    private SubscriptionProvider? provider;

    /// <summary>From 0; see <see cref="TotemHeads"/> for what comes when.</summary>
    public int Level =>
        ignoreTotemLevels || !Model.Exists() || Model.ID is not { } totem ? 0
        : provider.Exists() ? provider.Data?.TryGetOne<EntityComponent>()?.GetAttribute(VantrelAttributes.TotemLevelCurrent).Value ?? 0
        : AccountProvider.Find() is { Initialized: true, Account: var account } ? account.LevelForTotem(totem) : 0;

    protected override void OnStarted()
    {
        provider = GetComponent<SubscriptionProvider>();
        Model = this.GetComponentOrThrow<ArchetypeObject>();
        base.OnStarted();
    }

    protected override void dirtyUpdate()
    {
        var totem = Model!.ID is { } id && (Guid)id != Guid.Empty ? id : null;

        if (shadow.Exists())
        {
            shadow.SetActive(totem is not null);
        }

        if (instance.Exists())
        {
            if (instance.ID == totem)
            {
                return;
            }

            instance.Object.Destroy();
            instance = null;
        }

        if (totem is null)
        {
            return;
        }

        var context = new PrefabContext([EnumUtil.GetName(sideToFind), string.Create(CultureInfo.InvariantCulture, $"Level{Level}")])
            .WithArchetypeIDContext(totem).WithQualityContext().WithPlatformContext();
        var copy = this.GetComponentOrThrow<PrefabLoader>().GetAndInstantiatePrefab(context, Transform);

        if (!copy.Exists())
        {
            Log.Error($"No totem found for {totem}");
            return;
        }

        instance = copy.GetComponent<ArchetypeObject>();

        // One template serves many totems.
        if (instance.Exists())
        {
            instance.ID = totem;
        }
    }
}
