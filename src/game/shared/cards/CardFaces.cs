using vantrel.platform;
using vrk.core.device;
using vrk.engine.drawing;

namespace vantrel.cards;

/// <summary>Shows a card of the world as fits its size: whole where it is large enough to be read, and elsewhere only what matters there.</summary>
public sealed class CardFaces : Component
{
    /// <summary>A phone's screen is small: what is to be read there has to fill more of it.</summary>
    private const float phone = 0.6f;

    /// <summary>From the largest to the smallest.</summary>
    [Authored]
    private List<Face> faces = [];

    /// <param name="place">Where the card will be.</param>
    /// <param name="width">Of the card there, in units of the world.</param>
    public void Fit(Vector3 place, float width)
    {
        var part = Camera.Main is var camera && camera.Exists() ? width / camera.HeightAt(place) : 1;
        part *= PlatformUtil.CurrentPlatform == VantrelPlatformUtil.PHONE ? phone : 1;
        var fitting = 0;

        while (fitting + 1 < faces.Count && part < faces[fitting].Least)
        {
            fitting++;
        }

        for (var i = 0; i < faces.Count; i++)
        {
            faces[i].Root.SetActive(i == fitting);
        }
    }

    public sealed class Face
    {
        [Authored]
        public SceneObject Root = null!;

        /// <summary>How wide the card has to be for it, as a part of the screen's height.</summary>
        [Authored]
        public float Least;
    }
}
