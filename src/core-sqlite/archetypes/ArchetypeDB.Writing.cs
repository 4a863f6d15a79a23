/*
 * Writes and deletes archetypes. SetArchetypeData replaces the whole list in one transaction:
 * replaceAll clears both tables, sends each archetype through the shared writer, first Take and
 * then Write, and stores the checksums last. Without them the list is asked for again, so they may
 * only stand beside a complete one.
 */
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vrk.core.sqlite.archetypes;

public sealed partial class ArchetypeDB
{
    public void AddArchetypeData(ArchetypeID archID, IEnumerable<BaseAttribute> attributes)
    {
        // If Take fails, it has logged why, and the row that was stored before stays.
        if (opened(writer).Take(archID, attributes))
        {
            succeeds(writer.Write(), "ArchetypeDB.AddArchetypeData");
        }
    }

    public bool SetArchetypeData(
        IEnumerable<ArchetypeComponent>? archetypes, IEnumerable<KeyValuePair<string, string>>? checksums = null)
    {
        using var work = atWork.EnterScope();
        var isComplete = true;

        // A null list returns before anything is cleared.
        if (archetypes is null || !transact(() => replaceAll(archetypes, checksums, out isComplete)))
        {
            return false;
        }

        // A transaction that ran before goes on, and the file can only be tidied after it.
        if (!inTransaction)
        {
            Vacuum();
            FreeMemory();
        }

        return isComplete;
    }

    public void DeleteArchetypes(ICollection<ArchetypeID> archetypes)
    {
        using var delete = GetCommand($"DELETE FROM {archetypeTable.TableName} WHERE id IN {givenValues}");
        delete.AddArgument(toParameter(archetypes));
        succeeds(delete.ExecuteNonQuery(), "ArchetypeDB.DeleteArchetypes");
    }

    /// <param name="archetypes">The new ones.</param>
    /// <param name="checksums">Written only if all of them are.</param>
    /// <param name="isComplete">Whether every single archetype could be written.</param>
    /// <returns>False if the database failed.</returns>
    private bool replaceAll(
        IEnumerable<ArchetypeComponent> archetypes, IEnumerable<KeyValuePair<string, string>>? checksums, out bool isComplete)
    {
        isComplete = true;

        if (!clear(archetypeTable, "ArchetypeDB.SetArchetypeData") || !clear(checksumTable, "ArchetypeDB.SetArchetypeData"))
        {
            return false;
        }

        foreach (var archetype in archetypes)
        {
            // An archetype that cannot be written is skipped, while a database failure ends the
            // loop. If 1 of 100 is skipped, the other 99 are written without checksums, replaceAll
            // returns true and SetArchetypeData false.
            if (!opened(writer).Take(archetype.ArchetypeID, archetype))
            {
                isComplete = false;
            }
            else if (!succeeds(writer.Write(), "ArchetypeDB.AddArchetypeData"))
            {
                return false;
            }
        }

        return !isComplete
            || checksums is null
            || SQLite3.IsSuccess(writePairs(checksumTable, checksums, "ArchetypeDB.SetChecksums"));
    }
}
