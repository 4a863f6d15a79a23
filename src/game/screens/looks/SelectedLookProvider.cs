using vantrel.cards.archetypes;
using vantrel.looks.tiers;
using vantrel.profile;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vantrel.looks;

/// <summary>Gives the provider on its object what the player's account has chosen of one kind.</summary>
public abstract class SelectedLookProvider<T>(AttributeDefinition<T> chosen) : VersionedView<Attribute<T>>
    where T : class
{
    private SubscriptionProvider provider = null!;

    protected override void OnStarted()
    {
        provider = this.GetComponentOrThrow<SubscriptionProvider>();
        Model = AccountProvider.Find().Account.GetAttribute(chosen);
        show();
        base.OnStarted();
    }

    protected override void dirtyUpdate() => show();

    /// <summary>Null keeps what is shown.</summary>
    protected abstract ArchetypeID? find(T? value);

    private void show()
    {
        if (find(Model!.Value) is { } id && Archetypes.Find().TryGetArchetype(id, out var archetype))
        {
            provider.Data = archetype;
        }
    }
}

public sealed class SelectedTotemProvider() : SelectedLookProvider<ArchetypeID>(VantrelAttributes.PlayerDoodad)
{
    protected override ArchetypeID? find(ArchetypeID? value) => value;
}

/// <summary>Who stands for the player.</summary>
public sealed class SelectedAvatarProvider() : SelectedLookProvider<ArchetypeID>(VantrelAttributes.AvatarID)
{
    /// <summary>For who hasn't chosen yet.</summary>
    private static readonly ArchetypeID first = new("8bddfbb0-8718-4dc2-a0fe-e458d3befd2d");

    protected override ArchetypeID find(ArchetypeID? value) => value ?? first;
}

/// <summary>Of a card back in tiers it is the one that the player has reached.</summary>
public sealed class SelectedCardBackProvider() : SelectedLookProvider<ArchetypeID>(VantrelAttributes.SelectedCardBack)
{
    /// <param name="chosen">Null for who never chose one.</param>
    public static ArchetypeID Reach(ArchetypeID? chosen)
    {
        var id = chosen ?? CardBackUtil.DefaultCardBackID;
        var tiers = Finder.FindOrThrow<TieredProductProvider>();
        return tiers.GetTieredProduct(id) is var (product, _) && product == id ? tiers.EvaluateTieredProduct(id)! : id;
    }

    protected override ArchetypeID find(ArchetypeID? value) => Reach(value);
}

/// <summary>The first board, if the player has several.</summary>
public sealed class SelectedPlaymatSkinProvider() : SelectedLookProvider<ArchetypeID[]>(VantrelAttributes.SelectedPlaymatSkins)
{
    protected override ArchetypeID find(ArchetypeID[]? value) => value is [var first, ..] ? first : PlaymatSkinUtil.DefaultPlaymatSkinID;
}
