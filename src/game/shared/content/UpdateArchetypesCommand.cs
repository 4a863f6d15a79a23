using vantrel.content.messages;
using vrk.core.archetypes;
using vrk.core.archetypes.messages;

namespace vantrel.content;

public sealed class UpdateArchetypesCommand(ArchetypeContentData message) : UpdateDefinitionsCommand<Archetypes>(
    message.DeletedArchetypes is { } deleted ? new DeleteArchetypes { Archetypes = deleted } : null,
    message.AddedArchetypes is { } added ? new AddArchetypes { Archetypes = added } : null,
    message.UpdatedArchetypes is { } updated ? new UpdateArchetypes { Archetypes = updated } : null);
