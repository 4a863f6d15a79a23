using System.Collections;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.profile;
using vrk.core.application;
using vrk.core.archetypes;
using vrk.engine.drawing;
using vrk.engine.tasks;

namespace vantrel.scenes;

/// <summary>Writes a picture of each portrait into the player's data, for web pages and whatever else shows players.</summary>
public sealed class AvatarImageGenerator : Component
{
    /// <summary>The names of the files end with it.</summary>
    [Authored]
    private string spriteName = "Picker";

    /// <summary>Below the player's data.</summary>
    [Authored]
    private string folderName = "images";

    [Authored]
    private int size = 512;

    /// <summary>Sees nothing but the portrait.</summary>
    [Authored]
    private Camera renderCamera = null!;

    /// <summary>Shows it.</summary>
    [Authored]
    private SubscriptionProvider avatar = null!;

    [Authored]
    private Text progressLabel = null!;

    public void Save() => StartTask(renderCards());

    private IEnumerator renderCards()
    {
        var archetypes = Archetypes.Find();

        if (!archetypes.Initialized)
        {
            throw new InvalidOperationException("Archetypes must be initialized!");
        }

        var folder = System.IO.Path.Combine(VRKApplication.persistentDataPath, folderName);
        Directory.CreateDirectory(folder);
        var all = archetypes.All.Values.Where(static card => card.GetAttribute(VantrelAttributes.CardType).Value == CardTypes.Avatar).ToList();

        for (var i = 0; i < all.Count; i++)
        {
            if (all[i].Composition?.TryGetOne<AvatarData>() is not { } data)
            {
                continue;
            }

            avatar.Data = all[i].Composition;
            progressLabel.Value = $"{i + 1}/{all.Count}";
            renderCamera.Target = Picture.Empty(size, size);

            // Portraits are painted aside, and take their time.
            yield return Pause.Seconds(0.5);
            var name = $"{data.AvatarImage.Replace('/', '-').ToLowerInvariant()}_{spriteName}.png";
            File.WriteAllBytes(System.IO.Path.Combine(folder, name), renderCamera.Target.ToPng());
        }

        progressLabel.Value = folder;
    }
}

/// <summary>Marks scenes that are tools of the game's makers.</summary>
public sealed class DebugToolSceneBootstrapper : Component;
