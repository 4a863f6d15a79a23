using vrk.core.attributes;

namespace vantrel.match.effects.amounts;

// How much an ability does to a target. Each has its own class, as whoever shows it looks for that.

public sealed class DamageAmountComponent(BaseAttribute attribute) : IntAttributeDataComponent(attribute);

public sealed class StrengthAmountComponent(BaseAttribute attribute) : IntAttributeDataComponent(attribute);

public sealed class HealthAmountComponent(BaseAttribute attribute) : IntAttributeDataComponent(attribute);

public sealed class GenericCountersComponent(BaseAttribute attribute) : IntAttributeDataComponent(attribute);
