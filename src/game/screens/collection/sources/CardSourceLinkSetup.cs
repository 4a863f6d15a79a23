/*
 * Fills the views of one set entry from its CardSourceData, skipping each view that doesn't exist.
 */
using System.Globalization;
using vantrel.data;

namespace vantrel.collection.sources;

/// <summary>Shows the picture of a set, and its sign where it has a number.</summary>
public sealed class CardSourceLinkSetup : Subscriber<CardSourceData>
{
    [Authored]
    private SubscriptionProvider? setImage;

    [Authored]
    private SubscriptionProvider? setIcon;

    [Authored]
    private SceneObject? setIconRoot;

    protected override void modelChanged()
    {
        var set = Model!.SetData;
        // The first number other than 0 is taken: 0, 12, 15 gives 12. No numbers, or only zeros,
        // give 0, which hides the sign.
        var number = set.SetNumbers.FirstOrDefault(static number => number != 0);

        if (setImage.Exists())
        {
            setImage.Data = new DataComposition(new BasicImage(set.Image));
        }

        if (setIconRoot.Exists())
        {
            setIconRoot.SetActive(number != 0);
        }

        if (setIcon.Exists() && number != 0)
        {
            setIcon.Data = new DataComposition(new BasicImage(number.ToString(CultureInfo.InvariantCulture)));
        }
    }
}
