/*
 * Ends at once if the database is already initialized; otherwise starts opening it for reading and
 * writing, then yields null again and again until it reports itself initialized.
 */
using System.Collections;
using vrk.core.sqlite.archetypes;

namespace vantrel.cards.archetypes;

/// <summary>Opens the database of the archetypes, unless it is open.</summary>
public sealed class InitializeArchetypeSQL(ArchetypeDB archDB) : Command
{
    protected override IEnumerator execute()
    {
        if (archDB.Initialized)
        {
            yield break;
        }

        archDB.InitWithIntegrityCheck(new VantrelArchetypesDatabaseConfig(), useExclusiveMode: false, readOnly: false);

        while (!archDB.Initialized)
        {
            yield return null;
        }
    }
}
