namespace Brinefang;
