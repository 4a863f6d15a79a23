using System.Collections;
using vrk.core.attributes;

namespace vrk.core.match;

/// <summary>Gives the provider on its object something of the match that is shown, as soon as there is one.</summary>
public abstract class EntityBinding : Component
{
    protected override void OnStarted() => StartTask(bind());

    protected abstract EntityComponent? getEntity(EntityComponent playmat);

    protected static EntityComponent? findPile(EntityComponent? owner, string name) =>
        owner?.Children.FirstOrDefault(pile => pile.GetAttribute(CoreAttributes.Name).Value?.ID == name);

    private IEnumerator bind()
    {
        var match = Finder.FindOrThrow<EntitiesProvider>();

        while (!match.Initialized || match.Entities.Playmat is null)
        {
            yield return null;
        }

        if (getEntity(match.Entities.Playmat) is { } entity)
        {
            this.GetComponentOrThrow<SubscriptionProvider>().Data = entity.Composition;
        }
        else
        {
            Log.Error($"Could not find entity for {Object.Name}", this);
        }
    }
}

/// <summary>All that lies on the table belongs to it.</summary>
public sealed class PlaymatObject : EntityBinding
{
    protected override EntityComponent getEntity(EntityComponent playmat) => playmat;
}

/// <summary>A pile that both players share.</summary>
public sealed class PlaymatPileObject : EntityBinding
{
    [Authored("pileName")]
    private string PileName = "";

    protected override EntityComponent? getEntity(EntityComponent playmat) => findPile(playmat, PileName);
}

/// <summary>One of the players.</summary>
public class PlayerObject : EntityBinding
{
    /// <summary>Counted from 0, as the server names them.</summary>
    [Authored("playerIndex")]
    private int PlayerIndex = -1;

    protected override EntityComponent? getEntity(EntityComponent playmat) =>
        playmat.Children.Where(static child => child.OwningPlayerID is not null).ElementAtOrDefault(PlayerIndex);
}

/// <summary>A pile of one player.</summary>
public sealed class PlayerPileObject : PlayerObject
{
    [Authored("pileName")]
    private string PileName = "";

    protected override EntityComponent? getEntity(EntityComponent playmat) => findPile(base.getEntity(playmat), PileName);
}
