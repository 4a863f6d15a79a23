using System.Collections;
using vantrel.content.messages;
using vrk.core.localization.service;

namespace vantrel.content;

public sealed class UpdateLocalizationCommand(LocalizationContentData message) : Command
{
    /// <summary>How many frames others may go on writing texts.</summary>
    private const int mostAttempts = 60;

    protected override IEnumerator execute()
    {
        var localizer = L.Localizer;

        while (!localizer.Initialized)
        {
            yield return null;
        }

        for (var attempt = 1; !localizer.BeginTransaction(); attempt++)
        {
            if (attempt == mostAttempts)
            {
                throw new InvalidOperationException("The texts could not be updated, because others are writing texts.");
            }

            yield return null;
        }

        try
        {
            localizer.RemoveKeys(TextLocalization.LocEnumerator(message.DeletedLoc ?? []));
            localizer.SetPairs(TextLocalization.LocEnumerator(adjusted()));

            // What is kept is no longer what came at the sign-in, nor what its checksums say: the next one has all texts sent again.
            if (Finder.TryFind(out ILocaleRepository? kept))
            {
                kept.Clear();
            }
        }
        finally
        {
            localizer.EndTransaction();
        }
    }

    /// <summary>The new texts as they would be if they had come at the sign-in.</summary>
    private Localization[] adjusted()
    {
        var release = new LocalizationRelease
        {
            LocalizationList =
            [
                .. (message.AddedLoc ?? []).Concat(message.UpdatedLoc ?? [])
                    .Select(static text => new Localization { Key = text.Key, Value = text.Value }),
            ],
        };

        if (Finder.TryFind(out LocalizationProvider? provider))
        {
            provider.Process(new Dictionary<string, LocalizationRelease> { ["update"] = release });
        }

        return release.LocalizationList;
    }
}
