using vantrel.profile;

namespace vantrel.cards.panels;

/// <summary>Tells what a player's avatar does.</summary>
public sealed class AvatarHangerProvider : HangerProvider
{
    public override void GetHangers(DataComposition mozTarget, List<HangerEntry> hangers)
    {
        if (mozTarget.TryGetOne(out AvatarData? avatar) && avatar.AvatarGameText is { Length: > 0 } text)
        {
            explain(hangers, L.LocalizeIfNeeded(text), HangerEntry.Information);
        }
    }
}
