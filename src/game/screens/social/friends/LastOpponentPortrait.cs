/*
 * Looks up the animal for the opponent's account and hands it to the art when the data changes.
 */
using vantrel.social.chat;
using vrk.engine.drawing;

namespace vantrel.social.friends;

/// <summary>Shows the animal of the last opponent.</summary>
public sealed class LastOpponentPortrait : VersionedSubscriber<LastPlayedOpponent>
{
    [Authored]
    private Portraits portraits = null!;

    [Authored]
    private Art animal = null!;

    protected override void dirtyUpdate()
    {
        // Without an ID the previous animal stays.
        if (Model!.ID is { } account)
        {
            animal.Of = portraits.AnimalOf(account);
        }
    }
}
