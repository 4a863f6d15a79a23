/*
 * Writes changed texts into the localizer and then drops the copies that archetypes keep. The
 * command waits for the localizer, then for a transaction, and makes all its changes inside that
 * one. The caches are cleared only after the transaction has ended, and not at all if a write
 * throws.
 */
using System.Collections;
using vantrel.content.messages;
using vantrel.data.Cards;
using vrk.core.archetypes;
using vrk.core.commands;
using vrk.core.data;

namespace vantrel.content.commands;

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

        // Tries once per pass and yields between tries: the 60th refusal throws, after 59 waits.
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
            localizer.SetPairs(TextLocalization.LocEnumerator(message.AddedLoc ?? []));
            localizer.SetPairs(TextLocalization.LocEnumerator(message.UpdatedLoc ?? []));
        }
        finally
        {
            // Runs even if a write throws, so that the transaction isn't left open.
            localizer.EndTransaction();
        }

        forgetTexts();
    }

    private static void forgetTexts()
    {
        // Before they are loaded nobody can have asked for their texts.
        var archetypes = Archetypes.Find();

        if (!archetypes.Initialized)
        {
            return;
        }

        foreach (var archetype in archetypes.All.Values)
        {
            if (archetype.IsComposed)
            {
                // An archetype may lack either component, hence the null checks.
                archetype.TryGetOne<NameData>()?.ClearCache();
                archetype.TryGetOne<CardTextLookup>()?.ClearCache();
            }
        }
    }
}
