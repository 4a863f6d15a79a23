using System.Collections;
using vantrel.cards.archetypes;
using vantrel.match.state;
using vantrel.prefabs;
using vrk.core.attributes;
using vrk.core.binding;
using vrk.core.services;
using vrk.core.util;

namespace vantrel.match.effects.ambience;

/// <summary>
/// Gives the table the moods that the server names. The player's own table has one too, which shows where the match has none, or none but
/// the night.
/// </summary>
public sealed class InstantiateForPlaymatAmbience : VersionedView<Attribute<string[]>>
{
    private const string night = "Nightfall";

    private readonly OrderedDictionary<string, PlaymatAmbience> ambienceInstances = [];
    private PrefabLoader prefabLoader = null!;
    private string? playerPlaymatSkinID;

    protected override void OnStarted()
    {
        base.OnStarted();
        prefabLoader = this.GetComponentOrThrow<PrefabLoader>();
        StartTask(bind());
    }

    protected override void dirtyUpdate()
    {
        List<string> wanted = [.. (Model!.Value ?? []).Where(static name => name.Length > 0)];

        if (playerPlaymatSkinID is not null && wanted is [] or [night])
        {
            wanted.Add(playerPlaymatSkinID);
        }

        foreach (var name in ambienceInstances.Keys.Except(wanted).ToArray())
        {
            ambienceInstances.Remove(name, out var gone);
            gone!.SelfDestruct();
        }

        foreach (var name in wanted.Distinct().Except(ambienceInstances.Keys).ToArray())
        {
            begin(name);
        }
    }

    private IEnumerator bind()
    {
        while (!Finder.TryFind(out AnimationMatchData? match) || !match.Initialized)
        {
            yield return null;
        }

        playerPlaymatSkinID = AnimationMatchData.Find().Player1Entity?.GetAttribute(VantrelAttributes.CurrentPlaymatSkin).Value?.ToString();
        Model = AnimationMatchData.Find().Entities!.Playmat!.GetAttribute(VantrelAttributes.PlaymatAmbience);
    }

    private void begin(string name)
    {
        var instance = prefabLoader.GetAndInstantiatePrefab(new PrefabContext([name]).WithPlatformContext(), Transform);

        if (!instance.Exists())
        {
            Log.Warning($"Prefab lookup for {name} did not find an ambience prefab.");
        }
        else if (instance.GetComponent<PlaymatAmbience>() is var mood && mood.Exists())
        {
            ambienceInstances.Add(name, mood);
        }
        else
        {
            Log.Error($"Prefab lookup for {name} found {instance.Name}, which is not a PlaymatAmbience object.");
        }
    }
}
