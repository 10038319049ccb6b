namespace Brinefang;

public partial class NightDayEffect
{
    public partial class Environment
    {
        public enum DayState
        {
            Sunrise, Morning, Evening, Night, AnyTime,
        }
    }
}
