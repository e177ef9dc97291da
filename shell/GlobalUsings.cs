// The messages of the server have a Task of their own.
global using Task = System.Threading.Tasks.Task;
