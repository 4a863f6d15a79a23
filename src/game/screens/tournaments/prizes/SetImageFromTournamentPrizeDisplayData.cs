/*
 * Switches between two graphics for one prize: the art for a picture, the tinted icon for a sign.
 * Only the one in use is active and gets the name from the model.
 */
using vrk.engine.drawing;

namespace vantrel.tournaments.prizes;

/// <summary>Shows what a prize looks like.</summary>
public sealed class SetImageFromTournamentPrizeDisplayData : Subscriber<TournamentPrizeImageData>
{
    [Authored]
    private Art art = null!;

    [Authored]
    private Icon icon = null!;

    /// <summary>Of the signs, by their names.</summary>
    [Authored]
    private SignColor[] colors = [];

    protected override void modelChanged()
    {
        art.SetActive(!Model!.IsIcon);
        icon.SetActive(Model.IsIcon);

        if (Model.IsIcon)
        {
            icon.Symbol = Model.Picture;
            // The first entry with the sign's name gives the tint; without one the icon keeps the
            // tint it has.
            icon.Tint = Array.Find(colors, color => color.Name == Model.Picture)?.Color ?? icon.Tint;
        }
        else
        {
            art.Of = Model.Picture;
        }
    }

    public sealed class SignColor
    {
        [Authored]
        public string Name { get; set; } = "";

        [Authored]
        public Color Color { get; set; }
    }
}
