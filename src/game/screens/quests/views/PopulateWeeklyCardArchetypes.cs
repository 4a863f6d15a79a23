using vantrel.cards.views;
using vantrel.data;

namespace vantrel.quests.views;

/// <summary>Shows the cards that belong to the data, each in a place of its own.</summary>
public sealed class PopulateWeeklyCardArchetypes : VersionedSubscriber<BasicDataList>
{
    [Authored]
    private ArchetypeRequester[] archetypeRequesters = [];

    protected override void dirtyUpdate()
    {
        for (var i = 0; i < archetypeRequesters.Length; i++)
        {
            archetypeRequesters[i].ArchetypeComposition = i < Model!.DataList.Count ? Model.DataList[i].ShallowClone() : null;
        }
    }
}
