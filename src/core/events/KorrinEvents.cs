/*
 * Closes the generic SceneEvent over one payload type per class and adds no members. A subclass of
 * KorrinEventConditions can name such a class as its V if the payload is its T.
 */
using vrk.core.archetypes;
using vrk.core.match;
using vrk.core.match.selection.choices;
using vrk.core.ui.prompts;

namespace vrk.core.events;

// Scene events by the value that they pass on.

public class KorrinEventArchID : SceneEvent<ArchetypeID>;

public class KorrinEventAspectRatio : SceneEvent<float>;

public class KorrinEventBool : SceneEvent<bool>;

public class KorrinEventInt : SceneEvent<int>;

public class KorrinEventEntityListSelection : SceneEvent<IEntityListSelection>;

public class KorrinEventForDataComp : SceneEvent<DataComposition?>;

public class KorrinEventForEntityComp : SceneEvent<EntityComponent>;

public class KorrinEventIPrompt : SceneEvent<IPrompt>;
