using vantrel.content.messages;
using vrk.core.commands;

namespace vantrel.collection.messages;

/// <summary>There are other sets of cards than before, or they look different.</summary>
public sealed class SetFiltersContentData : ContentData
{
    public override Command CreateUpdate() => new UpdateSetFiltersCommand();
}
