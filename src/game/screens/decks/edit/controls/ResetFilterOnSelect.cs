/*
 * Turns the authored FilterType into one reset command and runs it, or logs a warning and resets
 * nothing if there is no command for it.
 */
namespace vantrel.decks.edit.controls;

/// <summary>Begins one filter anew, for a button or tab that stands for it.</summary>
public sealed class ResetFilterOnSelect : Component
{
    /// <summary>
    /// Starts as None, so a component that nobody has set up warns instead of resetting colours,
    /// which are 0.
    /// </summary>
    [Authored]
    private FilterType typeToReset = FilterType.None;

    /// <summary>
    /// The numbers are written out, so a value added in between doesn't shift the others. It also
    /// needs a case in Event_ResetFilter, or it ends in the warning.
    /// </summary>
    public enum FilterType
    {
        Color = 0,
        Cost = 1,
        Rarity = 2,
        Set = 3,
        Type = 4,
        None = 5,
    }

    public void Event_ResetFilter()
    {
        // Type resets the kinds alone; ownership and premium stay as they are, unlike on the type
        // tab of ResetAdvancedFilterTabOnSelect.
        Command? command = typeToReset switch
        {
            FilterType.Color => new ResetColorFilterCommand(),
            FilterType.Cost => new ResetCostFilterCommand(),
            FilterType.Rarity => new ResetRarityFilterCommand(),
            FilterType.Set => new ResetCardSetFilterCommand(),
            FilterType.Type => new ResetCardTypeFilterCommand(),
            _ => null,
        };

        if (command is null)
        {
            Log.Warning($"No filter type to reset is configured for {Name}, not running a filter reset command!");
        }
        else
        {
            CommandUtil.Execute(command);
        }
    }
}
