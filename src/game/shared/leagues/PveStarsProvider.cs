using System.Collections;
using vantrel.cards.archetypes;
using vrk.core.account;
using vrk.core.attributes;

namespace vantrel.leagues;

/// <summary>How far the player has come in runs against the computer, in stars that the server counts.</summary>
public sealed class PveStarsProvider : Component
{
    /// <summary>What the player had when they signed in, or was last shown.</summary>
    public float SeenForgeScore { get; set; }

    /// <inheritdoc cref="SeenForgeScore"/>
    public float SeenGauntletScore { get; set; }

    public float CurrentForgeScore() => read(VantrelAttributes.ForgePvEStars);

    public float CurrentGauntletScore() => read(VantrelAttributes.GauntletStars);

    protected override void OnStarted() => StartTask(remember());

    private static float read(AttributeDefinition<float?> stars) => AccountProvider.Find().Account.GetAttribute(stars).Value ?? 0;

    private IEnumerator remember()
    {
        var (session, account) = (SessionProvider.Find(), AccountProvider.Find());

        while (!session.Initialized || !account.Initialized)
        {
            yield return null;
        }

        (SeenForgeScore, SeenGauntletScore) = (CurrentForgeScore(), CurrentGauntletScore());
    }
}
