using System.Globalization;
using vrk.core.loader;
using vrk.engine.drawing;

namespace vantrel.ui.pictures;

/// <summary>Shows the picture that its data names: painted by the <see cref="Art"/> on its object, or loaded for the <see cref="Image"/> there.</summary>
public sealed class SetImageMaterialFromImageLookup : VersionedSubscriber<ImageLookup>
{
    /// <summary>Where pictures to load may lie, with {0} for the name. The first that is found shows.</summary>
    [Authored]
    private string[] materialFilePathPatterns = [];

    private int begun;

    protected override void dirtyUpdate()
    {
        var name = Model!.ImageName ?? "";

        if (Object.TryGetComponent<Art>(out var art))
        {
            art.Of = name;
        }
        else
        {
            show(name);
        }
    }

    /// <summary>What comes after another picture was asked for is too late.</summary>
    private async void show(string name)
    {
        var number = ++begun;
        Picture? found = null;

        for (var i = 0; i < materialFilePathPatterns.Length && !found.Exists(); i++)
        {
            found = await Loader.LoadAsync<Picture>(string.Format(CultureInfo.InvariantCulture, materialFilePathPatterns[i], name), this);

            if (number != begun || !this.Exists())
            {
                return;
            }
        }

        if (!found.Exists())
        {
            Log.Warning($"Failed to load image material {name}.", this);
        }

        this.GetComponentOrThrow<Image>().Picture = found;
    }
}
