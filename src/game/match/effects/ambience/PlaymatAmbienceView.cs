using System.Collections;
using vantrel.cards.archetypes;
using vantrel.match.state;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.match.effects.ambience;

/// <summary>
/// Follows the moods that the server names. The player's own table has one too, which shows where the match has none, or none but the night.
/// </summary>
public abstract class PlaymatAmbienceView : VersionedView<Attribute<string[]>>
{
    private const string night = "Nightfall";

    private readonly List<string> ambienceInstances = [];

    /// <summary>In the order in which they came.</summary>
    protected IReadOnlyList<string> ambiences => ambienceInstances;

    /// <summary>The player's own table, which is among them while it shows.</summary>
    protected ArchetypeID? playerPlaymatSkinID { get; private set; }

    protected override void OnStarted()
    {
        base.OnStarted();
        StartTask(bind());
    }

    protected override void dirtyUpdate()
    {
        List<string> wanted = [.. (Model!.Value ?? []).Where(static name => name.Length > 0)];

        if (playerPlaymatSkinID is not null && wanted is [] or [night])
        {
            wanted.Add(playerPlaymatSkinID.ToString());
        }

        foreach (var name in ambienceInstances.Except(wanted).ToArray())
        {
            ambienceInstances.Remove(name);
            end(name);
        }

        foreach (var name in wanted.Except(ambienceInstances).ToArray())
        {
            ambienceInstances.Add(name);
            begin(name);
        }
    }

    protected virtual void begin(string name)
    {
    }

    protected virtual void end(string name)
    {
    }

    private IEnumerator bind()
    {
        EntityComponent? playmat;

        while ((playmat = Finder.TryFind(out AnimationMatchData? match) && match.Initialized ? match.Entities?.Playmat : null) is null)
        {
            yield return null;
        }

        playerPlaymatSkinID = AnimationMatchData.Find().Player1Entity?.GetAttribute(VantrelAttributes.CurrentPlaymatSkin).Value;
        Model = playmat.GetAttribute(VantrelAttributes.PlaymatAmbience);
    }
}
