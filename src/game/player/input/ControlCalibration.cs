namespace Brinefang;

public partial class ControlCalibration : Component;
